using System;
using Engine;
using SkiaSharp;

/// <summary>The stripes under the game's name. They move from side to side.</summary>
public sealed class TitleStripes : Graphic
{
    /// <summary>Left, Right and Top are shares of the element's size. Run is how far the stripe moves to each side.</summary>
    private static readonly (float Left, float Right, float Top, uint Color, float Run)[] stripes =
    [
        (0.10f, 0.60f, 0.855f, 0xFFC94A, 10f),
        (0.63f, 0.92f, 0.855f, 0xFFC94A, 22f),
        (0.18f, 0.48f, 0.935f, 0xFF8A5C, 30f),
        (0.51f, 0.68f, 0.935f, 0xFF8A5C, 16f),
    ];

    protected override void Draw(UiCanvas canvas)
    {
        float height = canvas.Size.Y * 0.048f;
        float lean = height * 0.7f;
        foreach ((float left, float right, float top, uint color, float run) in stripes)
        {
            float x = run * MathF.Sin((Clock.UnscaledTime * 1.7f) + (left * 9f));
            var box = new SKRect((left * canvas.Size.X) + x, top * canvas.Size.Y, (right * canvas.Size.X) + x, (top * canvas.Size.Y) + height);
            using var builder = new SKPathBuilder();
            builder.AddPoly([new(box.Left + lean, box.Top), new(box.Right + lean, box.Top), new(box.Right, box.Bottom), new(box.Left, box.Bottom)], close: true);
            using SKPath path = builder.Detach();
            canvas.Skia.DrawPath(path, canvas.TintPaint(Color.Hex(color), colored: true));
        }
    }
}
