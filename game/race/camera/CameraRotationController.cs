using System;
using System.Numerics;
using Engine;

namespace Quorvi;

/// <summary>Turns the camera towards its target when the target leaves a zone of the screen.</summary>
public sealed class CameraRotationController : CameraController
{
    /// <summary>Where on the screen the target should be, as shares.</summary>
    public Vector3 center = new(0.5f, 0.5f, 0f);
    public float xOffset;
    public float yOffset;
    public float xDeadzone;
    public float yDeadzone;
    public float rotationDamping;
    public float zRotation;
    public Vector3 targetOffset;

    private Vector2 screenSize;

    private Vector2 Anchor => new Vector2(center.X, center.Y) * screenSize;

    public override void Interpolate()
    {
        if (!Life.Alive(target))
            return;
        Vector3 point = target.Position + targetOffset;
        Vector3 seen = targetCamera.WorldToScreen(point, bent: false);
        InterpolateX(seen, Anchor.X - seen.X);
        seen = targetCamera.WorldToScreen(point, bent: false);
        InterpolateY(seen, Anchor.Y - seen.Y);
    }

    public void InterpolateX(Vector3 seen, float off)
    {
        float side = (screenSize.X * 0.5f) - Anchor.X;
        if (Choose(off, xDeadzone * screenSize.X, xOffset * screenSize.X, out float shift, out bool force))
            InterpolateRotation(new Vector3(seen.X + side + shift, Screen.Height * 0.5f, seen.Z), force);
    }

    public void InterpolateY(Vector3 seen, float off)
    {
        float side = (screenSize.Y * 0.5f) - Anchor.Y;
        if (Choose(off, yDeadzone * screenSize.Y, yOffset * screenSize.Y, out float shift, out bool force))
            InterpolateRotation(new Vector3(Screen.Width * 0.5f, seen.Y + side + shift, seen.Z), force);
    }

    /// <summary>Looks at a point of the screen, at once or softly.</summary>
    public void InterpolateRotation(Vector3 targetPosition, bool force)
    {
        Ray ray = targetCamera.ScreenRay(new Vector2(targetPosition.X, targetPosition.Y));
        Quaternion look = Angles.Looking(ray.Direction, Vector3.UnitY);
        if (force || rotationDamping == 0f)
            Mount.Rotation = look;
        else
            Mount.Rotation = Quaternion.Slerp(Mount.Rotation, look, Math.Clamp(rotationDamping * TimeSmoother.instance.SmoothDeltaTime(), 0f, 1f));
        Vector3 angles = Mount.LocalEulerAngles;
        Mount.LocalEulerAngles = angles with { Z = zRotation };
    }

    public void ForceChange()
    {
        if (Life.Alive(target))
            Mount.Rotation = Angles.Looking(target.Position + targetOffset - targetCamera.Transform.Position, Vector3.UnitY);
    }

    protected override void OnStart() => ReadScreen();

    protected override void OnResized() => ReadScreen();

    /// <summary>
    /// Whether the target is too far from its place on the screen. The camera then turns until the target is <paramref name="shift"/> pixels from
    /// that place.
    /// </summary>
    private static bool Choose(float off, float hard, float soft, out float shift, out bool force)
    {
        force = MathF.Abs(off) > hard;
        shift = MathF.Sign(off) * (force ? hard * 0.5f : soft);
        return force || MathF.Abs(off) > soft;
    }

    private void ReadScreen() => screenSize = new Vector2(Screen.Width, Screen.Height);
}
