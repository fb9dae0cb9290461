/*
 * Draws a turning wheel of soft wedges. Make paints the wheel once for each picture size and Draw
 * keeps it in a dictionary that all rays share. In each frame Draw only stretches, turns and tints
 * that picture. The angle comes from the unscaled clock, so all rays turn in step and go on while
 * game time is stopped.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>Rays of light behind something precious; they turn slowly and fade outwards.</summary>
public sealed class Rays : Graphic
{
    /// <summary>
    /// One full turn takes 30 seconds.
    /// </summary>
    private const double DegreesPerSecond = 12.0;
    private const int Count = 12;
    private const int SmallestPixels = 64;

    /// <summary>Larger rays are drawn at this size and stretched. With soft light that can't be seen.</summary>
    private const int LargestPixels = 512;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    /// <summary>The pictures by their width in pixels, shared by all rays.</summary>
    private static readonly Dictionary<int, SKImage> drawn = [];

    public static Rays Create(Transform parent, Color color)
    {
        Rays rays = SceneObject.Ui("Rays", parent).Add<Rays>();
        rays.Color = color;
        return rays;
    }

    protected override void Draw(UiCanvas canvas)
    {
        // The square takes the longer side and is centred, so it can reach beyond the element: at
        // 200 by 100, top is -50.
        float side = MathF.Max(canvas.Size.X, canvas.Size.Y);
        // Rounding up to a power of two keeps the dictionary small: only 64, 128, 256 and 512 can
        // occur. A side of 100 at a scale of 2.5 needs 250 pixels and gets 256.
        int pixels = (int)Math.Clamp(BitOperations.RoundUpToPowerOf2((uint)(side * canvas.DrawnScale)), SmallestPixels, LargestPixels);
        if (!drawn.TryGetValue(pixels, out SKImage? image))
            drawn.Add(pixels, image = Make(pixels));
        float left = (canvas.Size.X - side) / 2f;
        float top = (canvas.Size.Y - side) / 2f;
        // PreConcat makes the stretching and moving happen first and the turn after it, around the
        // middle of the element. The remainder is taken as a double, so the angle stays exact
        // however long the game runs.
        SKMatrix turn = SKMatrix.CreateRotationDegrees((float)(Clock.UnscaledTimeAsDouble * DegreesPerSecond % 360.0), canvas.Size.X / 2f, canvas.Size.Y / 2f)
            .PreConcat(SKMatrix.CreateScaleTranslation(side / pixels, side / pixels, left, top));
        SKPaint paint = canvas.TintPaint(Color, colored: true);
        // Turn the picture, not the rectangle. Skia draws turned rectangles wrongly if they reach far beyond the screen.
        using SKShader turned = image.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, smooth, turn);
        paint.Shader = turned;
        canvas.Skia.DrawRect(left, top, side, side, paint);
        // Taken off before the shader is disposed, so that the paint doesn't keep it for whatever
        // is drawn next.
        paint.Shader = null;
    }

    private static SKImage Make(int pixels)
    {
        float radius = pixels / 2f;
        using var builder = new SKPathBuilder();
        for (int i = 0; i < Count; i++)
        {
            float angle = MathF.Tau * i / Count;
            // Twelve wedges stand 30 degrees apart. Half a wedge is 7.5 degrees, so each is 15
            // wide and the gaps are just as wide.
            float half = MathF.PI / Count * 0.5f;
            builder.MoveTo(radius, radius);
            builder.LineTo(radius + (MathF.Cos(angle - half) * radius), radius + (MathF.Sin(angle - half) * radius));
            builder.LineTo(radius + (MathF.Cos(angle + half) * radius), radius + (MathF.Sin(angle + half) * radius));
            builder.Close();
        }
        using SKPath wedges = builder.Detach();
        using SKShader light = SKShader.CreateRadialGradient(
            new SKPoint(radius, radius), radius, [SKColors.White, SKColors.White.WithAlpha(178), SKColors.White.WithAlpha(0)], [0f, 0.4f, 1f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = light };
        // Stores only opacity. The colour comes from the paint in Draw, which is why rays of
        // different colours can share a picture.
        using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels, SKColorType.Alpha8, SKAlphaType.Premul));
        surface.Canvas.DrawPath(wedges, paint);
        return surface.Snapshot();
    }
}
