using System;
using SkiaSharp;

/// <summary>The flames around a burning nitro gauge: slender tongues that lick up in turn.</summary>
internal sealed class NitroFlames : IDisposable
{
    private const int Tongues = 15;

    private readonly SKPath tongue = Tongue();
    private readonly SKPaint paint = new() { IsAntialias = true };

    /// <param name="canvas">With the middle of the dial as its origin.</param>
    /// <param name="radius">Where the flames begin.</param>
    /// <param name="height">1 for flames at their full height.</param>
    /// <param name="seconds">The time, which moves them.</param>
    public void Draw(SKCanvas canvas, float radius, float height, double seconds)
    {
        for (int i = 0; i < Tongues; i++)
        {
            // Uneven lengths, and a beat of their own that never falls together with the neighbour's.
            float length = 0.58f + (0.34f * MathF.Abs(MathF.Sin(i * 2.4f)));
            float beat = MathF.Sin((float)(seconds % 600.0) * 9f + (i * 2.1f));
            canvas.Save();
            canvas.RotateDegrees(-90f + ((i - ((Tongues - 1) / 2f)) * 180f / (Tongues - 0.4f)));
            canvas.Translate(radius * 0.985f, 0f);
            Draw(canvas, new SKColor(0xFFF0603A), radius, height * (length + (0.07f * beat)), 1f);
            Draw(canvas, new SKColor(0xFFFFB627), radius, height * ((length * 0.84f) + (0.05f * beat)), 0.76f);
            Draw(canvas, new SKColor(0xFFFFF0B8), radius, height * length * 0.5f, 0.55f);
            canvas.Restore();
        }
    }

    public void Dispose()
    {
        tongue.Dispose();
        paint.Dispose();
    }

    /// <summary>One flame that points to the right, bent like a thorn.</summary>
    private static SKPath Tongue()
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(0f, -0.072f);
        builder.QuadTo(0.1f, -0.03f, 0.29f, 0.035f);
        builder.QuadTo(0.12f, 0.05f, 0f, 0.085f);
        builder.Close();
        return builder.Detach();
    }

    private void Draw(SKCanvas canvas, SKColor color, float radius, float length, float width)
    {
        canvas.Save();
        canvas.Scale(radius * length, radius * width);
        paint.Color = color;
        canvas.DrawPath(tongue, paint);
        canvas.Restore();
    }
}
