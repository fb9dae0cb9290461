/*
 * Paints the landscape from back to front on one surface: sky, stars, glow, sun, land, road edges,
 * and last the fade at the bottom. The steps share one paint, so each must leave it without a
 * shader for the next. Homecoming runs Paint on a worker and disposes of the image. It also places
 * its coins and the car's lane by Source, Width and Height, so a change to these moves them too.
 */
using System;
using SkiaSharp;

/// <summary>Paints a road that leads out of the sunrise. The lower end of the picture fades out.</summary>
internal static class Sunrise
{
    // Everything here is in the units of the design.
    public const float Width = 423f;
    /// <summary>
    /// The ground and the road in the outlines end at this same 214, so they must change with it.
    /// </summary>
    public const float Height = 214f;

    /// <summary>The radius of the window's upper corners.</summary>
    private const float Corner = 25f;

    private const float Fade = 62f;

    private const float SunRadius = 30f;

    /// <summary>The point of the horizon from which the road comes.</summary>
    public static readonly SKPoint Source = new(98f, 122f);

    // Outlines: the far mountains, their sides in the sun, the near hills, and the road.
    private static readonly (uint Color, SKPoint[] Corners)[] facets =
    [
        (0xFF84407F, [new(0f, 104f), new(22f, 92f), new(48f, 116f), new(70f, 122f), new(0f, 122f)]),
        (0xFF7A3C80, [new(128f, 122f), new(176f, 96f), new(204f, 106f), new(246f, 74f), new(288f, 108f), new(322f, 88f), new(362f, 104f), new(398f, 78f), new(423f, 94f), new(423f, 122f)]),
        (0xFFB5567F, [new(128f, 122f), new(176f, 96f), new(186f, 122f)]),
        (0xFFB5567F, [new(204f, 106f), new(246f, 74f), new(240f, 104f), new(252f, 122f), new(186f, 122f)]),
        (0xFFB5567F, [new(288f, 108f), new(322f, 88f), new(318f, 110f), new(330f, 122f), new(280f, 122f)]),
        (0xFFB5567F, [new(362f, 104f), new(398f, 78f), new(394f, 104f), new(402f, 122f), new(350f, 122f)]),
        (0xFF4A2C72, [new(0f, 122f), new(423f, 122f), new(423f, 214f), new(0f, 214f)]),
        (0xFF5B3480, [new(0f, 122f), new(98f, 122f), new(0f, 158f)]),
        (0xFF553079, [new(98f, 122f), new(423f, 122f), new(423f, 148f)]),
        (0xFF2C2158, [new(98f, 122f), new(423f, 162f), new(423f, 214f), new(74f, 214f)]),
    ];

    /// <summary>
    /// Slivers along the road's two edges. They start as a point at Source and widen to 3 units at
    /// the right side and 5 at the bottom, which makes them look nearer there.
    /// </summary>
    private static readonly (uint Color, SKPoint[] Corners)[] lines =
    [
        (0xFFFFC98F, [new(98f, 122f), new(423f, 162f), new(423f, 165f)]),
        (0xFFFFC98F, [new(98f, 122f), new(74f, 214f), new(79f, 214f)]),
    ];

    private static readonly (float X, float Y, float Radius)[] stars =
        [(30f, 34f, 0.8f), (52f, 60f, 1f), (96f, 30f, 0.7f), (150f, 36f, 0.8f), (262f, 33f, 0.7f), (330f, 38f, 1f), (364f, 24f, 0.8f), (396f, 52f, 1.1f), (408f, 22f, 0.7f)];

    /// <param name="scale">Pixels for each unit of the design.</param>
    public static SKImage Paint(float scale)
    {
        // Rounded to whole pixels: a scale of 2 gives 846 by 428.
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(Width * scale), (int)MathF.Round(Height * scale)));
        SKCanvas c = surface.Canvas;
        c.Scale(scale);
        // The shape reaches 25 units below the picture, so its lower curves fall outside and only
        // the upper corners are rounded.
        using var rounded = new SKRoundRect(new SKRect(0f, 0f, Width, Height + Corner), Corner);
        c.ClipRoundRect(rounded, SKClipOperation.Intersect, antialias: true);
        using var paint = new SKPaint { IsAntialias = true };
        Fill(c, paint, 0f, Source.Y, [0xFF2A2A70, 0xFF57368A, 0xFFB04F86, 0xFFF0846F, 0xFFFFB37A], [0f, 0.36f, 0.68f, 0.9f, 1f]);
        paint.Color = new SKColor(0xB0FFFFFF);
        foreach ((float x, float y, float radius) in stars)
            c.DrawCircle(x, y, radius, paint);
        using (SKShader glow = SKShader.CreateRadialGradient(
            Source, SunRadius * 4.2f, [new SKColor(0xB0FFD590), new SKColor(0x40FFB37A), new SKColor(0x00FFB37A)], [0f, 0.45f, 1f], SKShaderTileMode.Clamp))
        {
            // The paint's alpha also weakens a shader, and the stars have left it at 0xB0.
            paint.Color = SKColors.White;
            paint.Shader = glow;
            c.DrawRect(0f, 0f, Width, Source.Y, paint);
            // A shader left here would replace the plain colours of the sun and the land.
            paint.Shader = null;
        }
        paint.Color = new SKColor(0xFFFFEDBE);
        c.DrawCircle(Source, SunRadius, paint);
        // The sun spans 92 to 152 and the ground begins at 122, so the land must come later to
        // hide the sun's lower half.
        Draw(c, paint, facets);
        Draw(c, paint, lines);
        // DstIn keeps what is already painted, multiplied by the new alpha, so this must come
        // after everything else.
        paint.BlendMode = SKBlendMode.DstIn;
        // Only the alpha counts here: full at 152, about 31% at 189, and none at 214.
        Fill(c, paint, Height - Fade, Height, [0xFF000000, 0x50000000, 0x00000000], [0f, 0.6f, 1f]);
        return surface.Snapshot();
    }

    private static void Fill(SKCanvas c, SKPaint paint, float from, float to, uint[] colors, float[] stops)
    {
        using SKShader shader = SKShader.CreateLinearGradient(
            new SKPoint(0f, from), new SKPoint(0f, to), Array.ConvertAll(colors, static color => new SKColor(color)), stops, SKShaderTileMode.Clamp);
        paint.Color = SKColors.White;
        paint.Shader = shader;
        c.DrawRect(0f, from, Width, to - from, paint);
        paint.Shader = null;
    }

    /// <summary>
    /// Paints in the order of the array, so a later shape covers an earlier one where they overlap.
    /// </summary>
    private static void Draw(SKCanvas c, SKPaint paint, (uint Color, SKPoint[] Corners)[] shapes)
    {
        foreach ((uint color, SKPoint[] corners) in shapes)
        {
            using var builder = new SKPathBuilder();
            builder.AddPoly(corners, close: true);
            using SKPath path = builder.Detach();
            paint.Color = new SKColor(color);
            c.DrawPath(path, paint);
        }
    }
}
