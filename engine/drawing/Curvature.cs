using System.Numerics;

namespace Engine;

/// <summary>How the world is bent. Cameras use <see cref="Bend.Now"/>, unless they have a curvature of their own.</summary>
public readonly record struct Curvature(float X, float Y, float Origin)
{
    /// <summary>Metres to the left at the end of the bend.</summary>
    internal float Sideways => 30f * Y;

    /// <summary>Metres up at the end of the bend.</summary>
    internal float Upwards => 10f * X;

    /// <summary>Moves a point of the straight world to its place in the bent world.</summary>
    public Vector3 Apply(Vector3 point)
    {
        float k = Bend.Smooth((point.Z - Origin) / Bend.Length);
        return new Vector3(point.X - (Sideways * k), point.Y + (Upwards * k), point.Z);
    }
}
