using System.Numerics;

namespace Engine;

/// <summary>A vector drawing: flat, in the tint's colour, or painted in its own.</summary>
public sealed record Icon(string Name) : Picture
{
    public override Vector2 Size => Vector2.One;

    public override void Draw(UiCanvas canvas, Vector2 position, Vector2 size, Color tint)
    {
    }
}
