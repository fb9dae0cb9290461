using System.Numerics;

namespace Engine;

/// <summary>The three numbers of a bend of the road: the world's, which is <see cref="Bend.Now"/>, or a camera's own.</summary>
public readonly record struct Curvature(float X, float Y, float Origin)
{
    /// <summary>Metres to the left at the end of the bend.</summary>
    internal float Sideways => 30f * Y;

    /// <summary>Metres up at the end of the bend.</summary>
    internal float Upwards => 10f * X;

    /// <summary>Where a point of the straight world appears after the bend.</summary>
    public Vector3 Apply(Vector3 point)
    {
        float k = Bend.Smooth((point.Z - Origin) / Bend.Length);
        return new Vector3(point.X - (Sideways * k), point.Y + (Upwards * k), point.Z);
    }
}
