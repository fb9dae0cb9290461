using System;
using System.Numerics;

namespace Engine;

/// <summary>The space that a camera or a light sees. Tells whether a box may reach into this space.</summary>
internal readonly struct ViewBox
{
    private readonly Vector4 left;
    private readonly Vector4 right;
    private readonly Vector4 bottom;
    private readonly Vector4 top;
    private readonly Vector4 near;
    private readonly Vector4 far;

    public ViewBox(in Matrix4x4 m)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        left = w + x;
        right = w - x;
        bottom = w + y;
        top = w - y;
        near = w + z;
        far = w - z;
    }

    /// <summary>Changes the box around a thing so that it fits the thing after the bend.</summary>
    public static void BendBox(Curvature bend, ref Vector3 min, ref Vector3 max)
    {
        // The bend only grows with z, so it is smallest and largest at the two ends of the box.
        Vector3 atMin = bend.Apply(new Vector3(0f, 0f, min.Z));
        Vector3 atMax = bend.Apply(new Vector3(0f, 0f, max.Z));
        min = new Vector3(min.X + MathF.Min(atMin.X, atMax.X), min.Y + MathF.Min(atMin.Y, atMax.Y), min.Z);
        max = new Vector3(max.X + MathF.Max(atMin.X, atMax.X), max.Y + MathF.Max(atMin.Y, atMax.Y), max.Z);
    }

    public bool Holds(Vector3 min, Vector3 max)
    {
        var centre = new Vector4((min + max) * 0.5f, 1f);
        var half = new Vector4((max - min) * 0.5f, 0f);
        return Inside(left, centre, half) && Inside(right, centre, half) && Inside(near, centre, half)
            && Inside(bottom, centre, half) && Inside(top, centre, half) && Inside(far, centre, half);
    }

    private static bool Inside(Vector4 side, Vector4 centre, Vector4 half) =>
        Vector4.Dot(side, centre) + Vector4.Dot(Vector4.Abs(side), half) >= 0f;
}
