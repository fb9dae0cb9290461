/*
 * Draws a faint full ring and a quarter arc over it, whose angle comes from the clock at each
 * draw, so the spinner keeps no state of its own.
 */
using Engine;
using SkiaSharp;

/// <summary>A turning ring, shown while the game waits for an answer.</summary>
public sealed class Spinner : Graphic
{
    private const double TurnSeconds = 0.9;

    protected override void Draw(UiCanvas canvas)
    {
        float width = canvas.Size.Y * 0.2f;
        SKPaint paint = canvas.TintPaint(Color.Fade(Color.A * 0.25f), colored: true);
        var ring = new SKRect(width / 2f, width / 2f, canvas.Size.X - (width / 2f), canvas.Size.Y - (width / 2f));
        paint.IsStroke = true;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        canvas.Skia.DrawArc(ring, 0f, 360f, false, paint);
        // Unscaled time keeps the arc turning while the game's time stands still. At 1.35 seconds
        // the remainder is 0.45, half a turn, so 180 degrees.
        float angle = (float)(Clock.UnscaledTimeAsDouble % TurnSeconds / TurnSeconds * 360.0);
        // Sets no stroke here, so it relies on TintPaint returning the same paint as above.
        canvas.Skia.DrawArc(ring, angle, 90f, false, canvas.TintPaint(Color, colored: true));
        paint.IsStroke = false;
    }
}
