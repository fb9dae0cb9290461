using System;
using Engine;

/// <summary>Shows what is left of critical nitro, as a ring at the edge of the gauge.</summary>
public sealed class NitroBar : Graphic
{
    /// <summary>The ring is drawn in this many pieces, so that its colour can run from yellow to coral.</summary>
    private const int Pieces = 24;

    private const float ShineWidth = 26f;

    private static readonly float radius = Look.Px(105f);
    private static readonly float width = Look.Px(9f);

    /// <summary>How much of a full circle is lit, 0 to 0.5. The gauge only shows the upper half.</summary>
    public float Fill { get; set; }

    /// <summary>How far a gleam has run along the ring; there is none at 0 and 1.</summary>
    public float Shine { get; set; }

    protected override void Draw(UiCanvas canvas)
    {
        int saved = Dial.Enter(canvas);
        Dial.Arc(canvas, radius, width, 180f, 0f, Palette.Well);
        float end = 180f - (360f * Math.Clamp(Fill, 0f, 0.5f));
        for (int i = 0; i < Pieces; i++)
        {
            float from = 180f - (i * 180f / Pieces);
            if (from <= end)
                break;
            // Each piece overlaps the next one a little, so that no gap is visible between them.
            Dial.Arc(canvas, radius, width * 0.86f, from, MathF.Max(from - (180f / Pieces) - 0.5f, end), Dial.HotColor(i * 7f / Pieces));
        }
        if (Shine is > 0f and < 1f)
        {
            float middle = 180f - (180f * Shine);
            Dial.Arc(canvas, radius, width, middle + (ShineWidth / 2f), middle - (ShineWidth / 2f), Color.White.Fade(0.5f));
            Dial.Arc(canvas, radius, width, middle + (ShineWidth / 5f), middle - (ShineWidth / 5f), Color.White);
        }
        canvas.Skia.RestoreToCount(saved);
    }
}
