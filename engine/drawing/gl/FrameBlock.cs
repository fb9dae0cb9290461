/*
 * Gathers the values that CameraPainter uploads as one uniform buffer for each camera. Look fills
 * in the camera's part and may run again if the camera moves; Shine fills in the light's part.
 * Shine also sets the fourth parts of Sun and HighSky to 0, so the caller must write shadow texel
 * and wetness after it.
 */
using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Camera and light for all shaders, with the fields in the order in which frame.glsl reads them.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameBlock
{
    /// <summary>
    /// Each field is 16 bytes or a multiple of that, so the sequential layout has no gaps: 2
    /// matrices and 16 vectors make 384 bytes. A Vector3 or a lone float in between would move all
    /// that follows.
    /// </summary>
    public Matrix4x4 ViewProjection;
    public Matrix4x4 ShadowMap;
    public Vector4 Eye;
    public Vector4 BendBy;
    public Vector4 ToLight;
    public Vector4 Sun;
    public Vector4 SkyLight;
    public Vector4 GroundLight;
    public Vector4 Rim;
    public Vector4 Fog;
    public Vector4 FogTowardsSun;
    public Vector4 Horizon;
    public Vector4 MiddleSky;
    public Vector4 HighSky;
    public Vector4 VisibleSun;
    public Vector4 Right;
    public Vector4 Up;
    public Vector4 Forward;

    /// <summary>Sets what depends on the camera: its place, its view and its bend.</summary>
    public void Look(Camera camera)
    {
        ViewProjection = camera.ViewProjection();
        // The remainder is taken as a double, before the cast: after 100000 seconds a float moves
        // in steps of about 0.008, but below 1000 in steps of at most 0.00006. The time therefore
        // jumps back to 0 every 1000 seconds.
        Eye = new Vector4(camera.Transform.Position, (float)(Clock.TimeAsDouble % 1000.0));
        Vector2 half = camera.HalfExtent();
        Quaternion turn = camera.Transform.Rotation;
        Right = new Vector4(Vector3.Transform(Vector3.UnitX, turn) * half.X, 0f);
        Up = new Vector4(Vector3.Transform(Vector3.UnitY, turn) * half.Y, 0f);
        Forward = new Vector4(Vector3.Transform(Vector3.UnitZ, turn), 0f);
        Curvature bend = camera.BendNow;
        BendBy = new Vector4(bend.Sideways, bend.Upwards, bend.Origin, 1f / Bend.Length);
    }

    public void Shine(in Daylight light, float flash)
    {
        // Lightning adds white light to the sun, the sky and the fog.
        float sky = light.SkyStrength;
        // Added after the colours are made linear, because light adds up only there. A flash of 1
        // gives the fog a quarter of it: 0.2, 0.2125, 0.25.
        var bolt = new Vector3(0.8f, 0.85f, 1f) * flash;
        ToLight = new Vector4(Vector3.Normalize(light.ToLight), light.Shadows);
        Sun = new Vector4((light.Sun.Linear() * light.SunStrength) + bolt, 0f);
        SkyLight = new Vector4((light.SkyLight.Linear() * light.AmbientStrength) + (bolt * 0.6f), light.Exposure);
        GroundLight = new Vector4(light.GroundLight.Linear() * light.AmbientStrength, light.Saturation);
        Rim = new Vector4(light.Rim.Linear() * light.RimStrength, 0f);
        Fog = new Vector4((light.Fog.Linear() * sky) + (bolt * 0.25f), light.FogDensity);
        FogTowardsSun = new Vector4((light.FogTowardsSun.Linear() * sky) + (bolt * 0.25f), MathF.Max(light.FogPower, 0.01f));
        Horizon = new Vector4((light.Horizon.Linear() * sky) + (bolt * 0.4f), light.Stars);
        MiddleSky = new Vector4((light.MiddleSky.Linear() * sky) + (bolt * 0.4f), light.Disc);
        HighSky = new Vector4((light.HighSky.Linear() * sky) + (bolt * 0.4f), 0f);
        VisibleSun = new Vector4(Vector3.Normalize(light.VisibleSun), 0f);
    }
}
