using System.Numerics;

namespace Engine;

/// <summary>What a sprite looks like inside its quad.</summary>
public enum SpriteShape
{
    /// <summary>Light that fades from the middle to the edge: halos, pools of lamps.</summary>
    Glow,

    /// <summary>A ring with a soft edge.</summary>
    Ring,

    /// <summary>Solid up to its edge: speed lines, rays.</summary>
    Solid,

    /// <summary>The soft dark patch that keeps a car on the ground; not additive.</summary>
    Shade,
}

/// <summary>How a sprite's quad stands.</summary>
public enum SpriteFacing
{
    Camera,

    /// <summary>Flat on the road: width along x, height along z of its object.</summary>
    Ground,

    /// <summary>In the x-y plane of its object.</summary>
    Own,
}

/// <summary>One quad of light (or shade) in the world.</summary>
public sealed class Sprite : Component
{
    public SpriteShape Shape { get; set; }

    public SpriteFacing Facing { get; set; }

    /// <summary>Full width and height in metres.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Its opacity is the strength.</summary>
    public Color Color { get; set; } = Color.White;

    public bool Bends { get; set; } = true;

    protected internal override void OnEnabled() => DrawList.Sprites.Add(this);

    protected internal override void OnDisabled() => DrawList.Sprites.Remove(this);
}
