using System;
using System.Numerics;

namespace Engine;

/// <summary>The light of one hour and place: sun, sky, fog and tone. All plain values, so that two can be blended.</summary>
public readonly record struct Daylight
{
    /// <summary>The light until the game sets another one.</summary>
    public static readonly Daylight Noon = new()
    {
        ToLight = new Vector3(-0.42f, 0.86f, -0.28f),
        Sun = Color.Hex(0xfff8ea),
        SunStrength = 2.7f,
        SkyLight = Color.Hex(0xb4d4f7),
        GroundLight = Color.Hex(0x9aa27c),
        AmbientStrength = 0.74f,
        Rim = Color.Hex(0xffffff),
        RimStrength = 0.22f,
        Fog = Color.Hex(0xbfe0f2),
        FogTowardsSun = Color.Hex(0xbfe0f2),
        FogDensity = 0.0032f,
        FogPower = 1.7f,
        Horizon = Color.Hex(0xd8eef7),
        MiddleSky = Color.Hex(0x7cc6f4),
        HighSky = Color.Hex(0x2a82e0),
        SkyStrength = 1.3f,
        Exposure = 0.68f,
        Saturation = 1.18f,
    };

    public Daylight()
    {
    }

    /// <summary>The direction from the ground to the light.</summary>
    public Vector3 ToLight { get; init; } = Vector3.UnitY;

    public Color Sun { get; init; } = Color.White;

    public float SunStrength { get; init; } = 1f;

    /// <summary>Light from above. Surfaces in the shade get it, too.</summary>
    public Color SkyLight { get; init; } = Color.White;

    public Color GroundLight { get; init; } = Color.White;

    public float AmbientStrength { get; init; } = 0.7f;

    /// <summary>The bright edge of near things.</summary>
    public Color Rim { get; init; } = Color.White;

    public float RimStrength { get; init; }

    public Color Fog { get; init; } = Color.White;

    public Color FogTowardsSun { get; init; } = Color.White;

    /// <summary>Per metre.</summary>
    public float FogDensity { get; init; }

    public float FogPower { get; init; } = 1f;

    public Color Horizon { get; init; } = Color.White;

    public Color MiddleSky { get; init; } = Color.White;

    public Color HighSky { get; init; } = Color.White;

    /// <summary>A factor for the light of fog and sky.</summary>
    public float SkyStrength { get; init; } = 1f;

    /// <summary>The direction in which the sun is drawn. It is always ahead, wherever the light comes from.</summary>
    public Vector3 VisibleSun { get; init; } = Vector3.UnitZ;

    /// <summary>0 hides the sun's disc.</summary>
    public float Disc { get; init; }

    /// <summary>0 by day to 1 at night.</summary>
    public float Stars { get; init; }

    public float Exposure { get; init; } = 0.7f;

    public float Saturation { get; init; } = 1.18f;

    /// <summary>How dark the sun's shadows are, from 0 (none) to 1.</summary>
    public float Shadows { get; init; } = 1f;

    /// <summary>Blends two lights: 0 is the first, 1 the second.</summary>
    public static Daylight Lerp(in Daylight a, in Daylight b, float t)
    {
        t = Math.Clamp(t, 0f, 1f);
        return new Daylight
        {
            ToLight = Vector3.Lerp(a.ToLight, b.ToLight, t),
            Sun = Color.Lerp(a.Sun, b.Sun, t),
            SunStrength = Mix(a.SunStrength, b.SunStrength, t),
            SkyLight = Color.Lerp(a.SkyLight, b.SkyLight, t),
            GroundLight = Color.Lerp(a.GroundLight, b.GroundLight, t),
            AmbientStrength = Mix(a.AmbientStrength, b.AmbientStrength, t),
            Rim = Color.Lerp(a.Rim, b.Rim, t),
            RimStrength = Mix(a.RimStrength, b.RimStrength, t),
            Fog = Color.Lerp(a.Fog, b.Fog, t),
            FogTowardsSun = Color.Lerp(a.FogTowardsSun, b.FogTowardsSun, t),
            FogDensity = Mix(a.FogDensity, b.FogDensity, t),
            FogPower = Mix(a.FogPower, b.FogPower, t),
            Horizon = Color.Lerp(a.Horizon, b.Horizon, t),
            MiddleSky = Color.Lerp(a.MiddleSky, b.MiddleSky, t),
            HighSky = Color.Lerp(a.HighSky, b.HighSky, t),
            SkyStrength = Mix(a.SkyStrength, b.SkyStrength, t),
            VisibleSun = Vector3.Lerp(a.VisibleSun, b.VisibleSun, t),
            Disc = Mix(a.Disc, b.Disc, t),
            Stars = Mix(a.Stars, b.Stars, t),
            Exposure = Mix(a.Exposure, b.Exposure, t),
            Saturation = Mix(a.Saturation, b.Saturation, t),
            Shadows = Mix(a.Shadows, b.Shadows, t),
        };
    }

    private static float Mix(float a, float b, float t) => a + ((b - a) * t);
}
