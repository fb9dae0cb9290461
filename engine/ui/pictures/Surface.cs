using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The direction of a face's gradient.</summary>
public enum FillRun
{
    Down,
    Right,

    /// <summary>From the middle outwards.</summary>
    Out,
}

/// <summary>The look of a drawn surface. All lengths are UI units. Lip, rim, shadow and glow lie outside the rectangle.</summary>
public sealed record Surface : Picture
{
    /// <summary>A corner radius that makes the short sides half circles.</summary>
    public const float Round = 100000f;

    /// <summary>The colours of the face: one for a plain face, none for a surface without a face.</summary>
    public Color[] Fill { get; init; } = [];

    /// <summary>
    /// The positions of the colours, from 0 to 1. If empty, the colours are spread evenly. Values above 1 are UI units from the start; don't use
    /// them with <see cref="FillRun.Out"/>.
    /// </summary>
    public float[] Stops { get; init; } = [];

    public FillRun Run { get; init; }

    public float Corner { get; init; }

    /// <summary>The radius of the lower corners, if it differs from <see cref="Corner"/>.</summary>
    public float? LowerCorner { get; init; }

    public Color Line { get; init; }

    public float LineWidth { get; init; }

    /// <summary>Length of the dashes and gaps of the outline; 0 draws a solid one.</summary>
    public float Dash { get; init; }

    /// <summary>The bright line just inside the upper edge.</summary>
    public Color Light { get; init; }

    public float LightWidth { get; init; }

    /// <summary>The darker edge below the face, which makes it look thick.</summary>
    public Color Lip { get; init; }

    public float LipHeight { get; init; }

    public Color Shadow { get; init; }

    /// <summary>How far the shadow is moved down.</summary>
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
