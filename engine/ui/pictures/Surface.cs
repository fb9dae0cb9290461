using System.Numerics;

namespace Engine;

/// <summary>A drawn surface as data: rounded face with a gradient, line, light on the upper edge, lip below, shadow and glow.</summary>
public sealed record Surface : Picture
{
    /// <summary>As a corner radius: half the shorter side.</summary>
    public const float Round = 100000f;

    /// <summary>The face from top to bottom; one colour for a plain face, none for an outline only.</summary>
    public Color[] Fill { get; init; } = [];

    /// <summary>Where the colours stand, 0 top to 1 bottom; evenly when empty.</summary>
    public float[] Stops { get; init; } = [];

    public float Corner { get; init; }

    /// <summary>Corners at the lower edge, where they differ.</summary>
    public float? LowerCorner { get; init; }

    public Color Line { get; init; }

    public float LineWidth { get; init; }

    /// <summary>Dash and gap length of the line; 0 for a whole one.</summary>
    public float Dash { get; init; }

    /// <summary>The bright line just inside the upper edge.</summary>
    public Color Light { get; init; }

    public float LightWidth { get; init; }

    /// <summary>The darker edge below the face, as if it had a thickness. It lies inside the rectangle.</summary>
    public Color Lip { get; init; }

    public float LipHeight { get; init; }

    public Color Shadow { get; init; }

    /// <summary>How far the shadow falls.</summary>
    public float ShadowDrop { get; init; }

    public float ShadowBlur { get; init; }

    /// <summary>Light around the whole surface.</summary>
    public Color Glow { get; init; }

    public float GlowBlur { get; init; }

    public override void Draw(UiCanvas canvas, Vector2 position, Vector2 size, Color tint) =>
        throw new System.NotImplementedException();
}
