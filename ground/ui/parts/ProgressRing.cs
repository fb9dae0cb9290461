/*
 * Draws a ring as two stroked arcs, the full groove first and the filled part over it. Both are
 * drawn anew from Value, Width and the colours in each Draw.
 */
using Engine;
using SkiaSharp;

/// <summary>A ring that fills clockwise from the top, in a dark groove.</summary>
public sealed class ProgressRing : Graphic
{
    /// <summary>0 to 1.</summary>
    public float Value { get; set; }

    public float Width { get; set; } = Look.Px(6f);

    public Color Groove { get; set; } = Palette.Well;

    public static ProgressRing Create(Transform parent, Color color, float width = 6f)
    {
        ProgressRing ring = SceneObject.Ui("Ring", parent).Add<ProgressRing>();
        ring.Color = color;
        ring.Width = Look.Px(width);
        return ring;
    }

    protected override void Draw(UiCanvas canvas)
    {
        float half = Width / 2f;
        // A stroke lies half on each side of its path, so the path is moved in by half the width.
        // Otherwise the ring would stick out of the element.
        var place = new SKRect(half, half, canvas.Size.X - half, canvas.Size.Y - half);
        SKPaint paint = canvas.TintPaint(Groove, colored: true);
        paint.IsStroke = true;
        paint.StrokeWidth = Width;
        paint.StrokeCap = SKStrokeCap.Round;
        if (Groove.A > 0f)
            canvas.Skia.DrawArc(place, 0f, 360f, false, paint);
        // Skia counts angles from the right, so -90 is the top; 0.25 gives 90 degrees and ends at
        // the right. Values above 1 stop at a full ring. At 0 nothing is drawn, as the round caps
        // could leave a dot. This arc sets no stroke itself and counts on TintPaint returning the
        // paint prepared above.
        if (Value > 0f)
            canvas.Skia.DrawArc(place, -90f, 360f * float.Min(Value, 1f), false, canvas.TintPaint(Color, colored: true));
        paint.IsStroke = false;
    }
}
