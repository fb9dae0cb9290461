using System.Numerics;

namespace Engine;

/// <summary>A box that rays hit and that other boxes enter.</summary>
public sealed class Box : Component
{
    public Vector3 Center { get; set; }

    public Vector3 Size { get; set; } = Vector3.One;

    protected internal override void OnEnabled() => Boxes.Add(this);

    protected internal override void OnDisabled() => Boxes.Remove(this);

    /// <summary>The upright box around it in the world.</summary>
    internal (Vector3 Min, Vector3 Max) Bounds()
    {
        Matrix4x4 m = Transform.WorldMatrix;
        Vector3 centre = Vector3.Transform(Center, m);
        Vector3 h = Size * 0.5f;
        var half = new Vector3(
            (System.MathF.Abs(m.M11) * h.X) + (System.MathF.Abs(m.M21) * h.Y) + (System.MathF.Abs(m.M31) * h.Z),
            (System.MathF.Abs(m.M12) * h.X) + (System.MathF.Abs(m.M22) * h.Y) + (System.MathF.Abs(m.M32) * h.Z),
            (System.MathF.Abs(m.M13) * h.X) + (System.MathF.Abs(m.M23) * h.Y) + (System.MathF.Abs(m.M33) * h.Z));
        return (centre - half, centre + half);
    }
}
