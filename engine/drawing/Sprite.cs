using System.Numerics;

namespace Engine;

/// <summary>What a sprite looks like inside its quad.</summary>
public enum SpriteShape
{
    /// <summary>Light that fades from the middle to the edge: halos, the light of lamps on the ground.</summary>
    Glow,

    /// <summary>A ring with a soft edge.</summary>
    Ring,

    /// <summary>Solid up to its edge: speed lines, confetti.</summary>
    Solid,

    /// <summary>The soft dark patch below a car. It darkens the ground instead of adding light.</summary>
    Shade,
}

/// <summary>Which way a sprite's quad faces.</summary>
public enum SpriteFacing
{
    Camera,

    /// <summary>Flat on the road: width along x, height along z of its object.</summary>
    Ground,

    /// <summary>In the x-y plane of its object.</summary>
    Own,

    /// <summary>Its height runs along z of its object. It turns around z to face the camera: beams of light.</summary>
    Along,
}

/// <summary>One quad of light (or shade) in the world.</summary>
public sealed class Sprite : Component
{
    public SpriteShape Shape { get; set; }

    public SpriteFacing Facing { get; set; }

    /// <summary>Full width and height in metres, times the scale of its object.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>The opacity is the strength of the light or shade.</summary>
    public Color Color { get; set; } = Color.White;

    public bool Bends { get; set; } = true;

    protected internal override void OnEnabled() => DrawList.Sprites.Add(this);

    protected internal override void OnDisabled() => DrawList.Sprites.Remove(this);

    internal Quad ToQuad(in QuadView view)
    {
        Matrix4x4 m = Transform.WorldMatrix;
        var x = new Vector3(m.M11, m.M12, m.M13);
        var y = new Vector3(m.M21, m.M22, m.M23);
        var z = new Vector3(m.M31, m.M32, m.M33);
        Vector3 centre = m.Translation;
        Vector2 half = Size * 0.5f;
        (Vector3 right, Vector3 up) = Facing switch
        {
            SpriteFacing.Camera => (view.Right * x.Length(), view.Up * y.Length()),
            SpriteFacing.Ground => (x, z),
            SpriteFacing.Own => (x, y),
            _ => (view.Across(centre, z) * x.Length(), z),
        };
        return new Quad
        {
            Centre = centre,
            Right = right * half.X,
            Up = up * half.Y,
            Color = Color.Packed(),
            Shape = (byte)Shape,
            Bends = Bends ? (byte)1 : (byte)0,
            Nearer = 64,
        };
    }
}
