using System;
using System.Numerics;

namespace Engine;

/// <summary>A box that rays can hit and that other boxes can enter.</summary>
public sealed class Box : Component
{
    public Vector3 Center { get; set; }

    public Vector3 Size { get; set; } = Vector3.One;

    protected internal override void OnEnabled() => Boxes.Add(this);

    protected internal override void OnDisabled() => Boxes.Remove(this);

    /// <summary>The axis-aligned box around a box that a matrix has moved, turned and scaled.</summary>
    internal static (Vector3 Min, Vector3 Max) Around(Vector3 centre, Vector3 size, in Matrix4x4 place)
    {
        Vector3 middle = Vector3.Transform(centre, place);
        Vector3 h = size * 0.5f;
        var half = new Vector3(
            (MathF.Abs(place.M11) * h.X) + (MathF.Abs(place.M21) * h.Y) + (MathF.Abs(place.M31) * h.Z),
            (MathF.Abs(place.M12) * h.X) + (MathF.Abs(place.M22) * h.Y) + (MathF.Abs(place.M32) * h.Z),
            (MathF.Abs(place.M13) * h.X) + (MathF.Abs(place.M23) * h.Y) + (MathF.Abs(place.M33) * h.Z));
        return (middle - half, middle + half);
    }

    /// <summary>The axis-aligned box around this box in the world.</summary>
    internal (Vector3 Min, Vector3 Max) Bounds() => Around(Center, Size, Transform.WorldMatrix);
}
