using System;
using SkiaSharp;

/// <summary>The flames around a burning nitro gauge: two rings of tongues that lick in turn.</summary>
internal sealed class NitroFlames : IDisposable
{
    private const int Tongues = 19;

    private readonly SKPath outer = Ring(0f, 1.235f);
    private readonly SKPath inner = Ring(0.5f, 1.15f);
    private readonly SKPaint paint = new() { IsAntialias = true };

    public void Draw(SKCanvas canvas, float radius, double seconds)
    {
        float beat = (float)(seconds % 0.8 / 0.8) * MathF.Tau;
        Draw(canvas, outer, radius * (1f + (0.025f * MathF.Sin(beat))), new SKColor(0xFFF0603A), 1f);
        Draw(canvas, outer, radius * (1f + (0.025f * MathF.Sin(beat))), new SKColor(0xFFFFC44A), 0.955f);
        Draw(canvas, inner, radius * (1f + (0.03f * MathF.Sin(beat + 2f))), new SKColor(0xFFFFE27A), 1f);
    }

    public void Dispose()
    {
        outer.Dispose();
        inner.Dispose();
        paint.Dispose();
    }

    /// <summary>Tongues around the upper half of a circle of radius 1, of uneven lengths.</summary>
    private static SKPath Ring(float offset, float length)
    {
        using var builder = new SKPathBuilder();
        for (int i = 0; i <= Tongues; i++)
        {
            float middle = MathF.PI * (i + offset) / Tongues;
            float half = MathF.PI / Tongues * 0.52f;
            float reach = length + (0.05f * MathF.Sin(i * 2.4f));
            builder.MoveTo(At(middle - half, 0.97f));
            builder.LineTo(At(middle + (half * 0.25f), reach));
            builder.LineTo(At(middle + half, 0.97f));
            builder.Close();
        }
        return builder.Detach();
    }

    private static SKPoint At(float angle, float radius) => new(MathF.Cos(angle) * radius, -MathF.Sin(angle) * radius);

    private void Draw(SKCanvas canvas, SKPath path, float scale, SKColor color, float share)
    {
        canvas.Save();
        canvas.Scale(scale * share);
        paint.Color = color;
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }
}
