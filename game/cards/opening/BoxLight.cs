/*
 * Draws a trapezoid that is bright at its narrow lower edge and fades to nothing at the wide top.
 * Path and paint are made at the first visible draw, from the canvas size at that moment, and kept
 * until the component is destroyed.
 */
using Engine;
using SkiaSharp;

/// <summary>The beam of light above an open box.</summary>
public sealed class BoxLight : Graphic
{
    /// <summary>The width of the light at the box, as a share of its width at the top.</summary>
    private const float Mouth = 0.45f;

    private SKPaint? paint;
    private SKPath? beam;

    protected override void Draw(UiCanvas canvas)
    {
        if (Color.A <= 0.01f)
            return;
        if (beam == null)
            Make(canvas.Size.X, canvas.Size.Y);
        paint!.Color = SKColors.White.WithAlpha((byte)(Color.A * canvas.Opacity * 255f));
        canvas.Skia.DrawPath(beam, paint);
    }

    protected override void OnDestroyed()
    {
        paint?.Shader?.Dispose();
        paint?.Dispose();
        beam?.Dispose();
    }

    private void Make(float width, float height)
    {
        // This is the inset on each side of the lower edge: a width of 470 gives 129.25, which
        // leaves 211.5 at the box.
        float side = width * (1f - Mouth) / 2f;
        using var builder = new SKPathBuilder();
        builder.MoveTo(0f, 0f);
        builder.LineTo(width, 0f);
        builder.LineTo(width - side, height);
        builder.LineTo(side, height);
        builder.Close();
        beam = builder.Detach();
        paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(
                new SKPoint(0f, height), default, [new SKColor(0xFFD9FAFF), new SKColor(0x00BFEFFF)], null, SKShaderTileMode.Clamp),
        };
    }
}
