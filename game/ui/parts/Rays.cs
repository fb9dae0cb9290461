/*
 * Draws a ring of light wedges that turns about the middle of its element. Draw compares the
 * longer side and the colour with those the wedges were last made for and calls Make only when
 * either differs, so most frames just turn a ready path. Make and OnDestroyed both go through
 * Drop, which releases the Skia objects held here.
 */
using System;
using Engine;
using SkiaSharp;

/// <summary>Rays of light behind something precious; they turn slowly and fade outwards.</summary>
public sealed class Rays : Graphic
{
    private const double DegreesPerSecond = 12.0;

    private SKPath? wedges;
    private SKPaint? paint;
    private (float Side, Color Color) made;

    /// <summary>
    /// Read only while the wedges are built, so set it before the first draw.
    /// </summary>
    public int Count { get; set; } = 12;

    public static Rays Create(Transform parent, Color color, string name = "Rays")
    {
        Rays rays = SceneObject.Ui(name, parent).Add<Rays>();
        rays.Color = color;
        return rays;
    }

    protected override void Draw(UiCanvas canvas)
    {
        float side = MathF.Max(canvas.Size.X, canvas.Size.Y);
        if (made != (side, Color))
            Make(side);
        int saved = canvas.Skia.Save();
        // The wedges are built around the origin, so the origin has to move to the middle before
        // the turn.
        canvas.Skia.Translate(canvas.Size.X / 2f, canvas.Size.Y / 2f);
        // A full turn takes 30 seconds. The remainder is taken in double, so the angle stays exact
        // however long the clock has run.
        canvas.Skia.RotateDegrees((float)(Clock.UnscaledTimeAsDouble * DegreesPerSecond % 360.0));
        canvas.Skia.DrawPath(wedges!, paint!);
        canvas.Skia.RestoreToCount(saved);
    }

    protected override void OnDestroyed() => Drop();

    private void Drop()
    {
        // The shader is reached through the paint, so it goes first.
        paint?.Shader?.Dispose();
        paint?.Dispose();
        wedges?.Dispose();
    }

    private void Make(float side)
    {
        Drop();
        made = (side, Color);
        float radius = side / 2f;
        using var builder = new SKPathBuilder();
        for (int i = 0; i < Count; i++)
        {
            float angle = MathF.Tau * i / Count;
            // Half a wedge's angle. With 12 wedges they stand 30 degrees apart and half is 7.5, so
            // each is 15 degrees wide with a gap as wide beside it.
            float half = MathF.PI / Count * 0.5f;
            builder.MoveTo(0f, 0f);
            builder.LineTo(MathF.Cos(angle - half) * radius, MathF.Sin(angle - half) * radius);
            builder.LineTo(MathF.Cos(angle + half) * radius, MathF.Sin(angle + half) * radius);
            builder.Close();
        }
        wedges = builder.Detach();
        var near = new SKColor((byte)(Color.R * 255f), (byte)(Color.G * 255f), (byte)(Color.B * 255f), (byte)(Color.A * 255f));
        paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(default, radius, [near, near.WithAlpha((byte)(near.Alpha * 0.7f)), near.WithAlpha(0)], [0f, 0.4f, 1f], SKShaderTileMode.Clamp),
        };
    }
}
