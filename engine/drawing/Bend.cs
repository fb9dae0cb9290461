using System;
using System.Numerics;

namespace Engine;

/// <summary>The curve of the world, for hit boxes, labels, flying coins and culling. The shaders have the same formula, in frame.glsl.</summary>
public static class Bend
{
    /// <summary>Distance ahead at which the bend is complete.</summary>
    public const float Length = 360f;

    /// <summary>How strongly the world bends up (+) or down (-), about -1.3 to 1.3.</summary>
    public static float X { get; set; }

    /// <summary>How strongly the world bends to the left (+) or right (-), about -2.6 to 2.6.</summary>
    public static float Y { get; set; }

    /// <summary>The z from which the world bends.</summary>
    public static float Origin { get; set; }

    public static Curvature Now => new(X, Y, Origin);

    /// <summary>Moves a point of the straight world to its place in the bent world.</summary>
    public static Vector3 Apply(Vector3 point) => Now.Apply(point);

    /// <summary>0 to 1, flat at both ends.</summary>
    public static float Smooth(float u)
    {
        u = Math.Clamp(u, 0f, 1f);
        return u * u * (3f - (2f * u));
    }

    internal static void Reset() => X = Y = Origin = 0f;
}
