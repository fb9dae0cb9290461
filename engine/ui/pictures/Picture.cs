using System.Numerics;

namespace Engine;

/// <summary>Something flat that can be drawn at any size: an icon, a surface, a photograph.</summary>
public abstract record Picture
{
    /// <summary>The natural width and height; only their ratio matters. Zero means that the picture fits any shape.</summary>
    public virtual Vector2 Size => default;

    /// <summary>Draws into a rectangle of the canvas.</summary>
    public abstract void Draw(UiCanvas canvas, Vector2 position, Vector2 size, Color tint);
}
