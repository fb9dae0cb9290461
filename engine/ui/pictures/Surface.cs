using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>How the colours of a face run.</summary>
public enum FillRun
{
    Down,
    Right,

    /// <summary>From the middle outwards.</summary>
    Out,
}

/// <summary>
/// A drawn surface as data: rounded face with a gradient, line, light on the upper edge, lip below, shadow and glow.
/// All lengths are UI units. Lip, shadow and glow lie outside the rectangle.
/// </summary>
public sealed record Surface : Picture
{
    /// <summary>As a corner radius: half the shorter side.</summary>
    public const float Round = 100000f;

    /// <summary>The colours of the face; one for a plain face, none for an outline only.</summary>
    public Color[] Fill { get; init; } = [];

    /// <summary>Where the colours stand, from 0 to 1, or above 1 in units from the start; evenly when empty.</summary>
    public float[] Stops { get; init; } = [];

    public FillRun Run { get; init; }

    public float Corner { get; init; }

    /// <summary>Corners at the lower edge, where they differ.</summary>
    public float? LowerCorner { get; init; }

    public Color Line { get; init; }

    public float LineWidth { get; init; }

    /// <summary>Length of dashes and gaps of the line; 0 for a whole one.</summary>
    public float Dash { get; init; }

    /// <summary>The bright line just inside the upper edge.</summary>
    public Color Light { get; init; }

    public float LightWidth { get; init; }

    /// <summary>The darker edge below the face, as if it had a thickness.</summary>
    public Color Lip { get; init; }

    public float LipHeight { get; init; }

    public Color Shadow { get; init; }

    /// <summary>How far the shadow falls.</summary>
    public float ShadowDrop { get; init; }

    public float ShadowBlur { get; init; }

    /// <summary>A second line around the outside.</summary>
    public Color Rim { get; init; }

    public float RimWidth { get; init; }

    /// <summary>Light around the whole surface.</summary>
    public Color Glow { get; init; }

    public float GlowBlur { get; init; }

    /// <summary>How far the surface reaches beyond its rectangle at the most.</summary>
    internal float Reach => RimWidth + float.Max(LipHeight, float.Max(ShadowDrop + (ShadowBlur * 1.5f), GlowBlur * 1.5f));

    public override void Draw(UiCanvas canvas, Vector2 position, Vector2 size, Color tint)
    {
        int saved = canvas.Skia.Save();
        canvas.Skia.Translate(position.X, position.Y);
        using SKPicture picture = SurfacePainter.Record(this, size, 0f, tint);
        canvas.Skia.DrawPicture(picture, canvas.TintPaint(tint, colored: false));
        canvas.Skia.RestoreToCount(saved);
    }
}
