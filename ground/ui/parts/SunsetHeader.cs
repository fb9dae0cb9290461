/*
 * Paints a sunset in layers from back to front: the sky, the sun with its glow, two rows of hills,
 * and a fade that ends in opaque dark blue at the lower edge. Paint uses one SKPaint for all of
 * them, so each step has to leave its colour and shader as the next one needs them. Sizes are
 * shares of the given width and height, so the picture stretches with the header.
 */
using Engine;
using SkiaSharp;

/// <summary>The evening sky behind the title of a full screen.</summary>
public sealed class SunsetHeader : Painting
{
    /// <summary>In the units of the design; <see cref="Look"/> converts them.</summary>
    public const float Height = 150f;

    public static SunsetHeader Create(Transform parent) =>
        SceneObject.Ui("Sunset", parent).Add<SunsetHeader>().Strip(0f, Height);

    protected override void Paint(SKCanvas c, float width, float height)
    {
        using var paint = new SKPaint { IsAntialias = true };
        using SKShader sky = Down(0f, height, [0xFF2B2A72, 0xFF6A3F97, 0xFFC75D83, 0xFFF08A6B], [0f, 0.5f, 0.82f, 1f]);
        paint.Shader = sky;
        c.DrawRect(0f, 0f, width, height, paint);
        // While a shader is set, the paint ignores the red, green and blue of its colour, so the
        // sun and the hills need it gone.
        paint.Shader = null;
        c.Save();
        // The glow of the sun would reach below the header.
        c.ClipRect(new SKRect(0f, 0f, width, height));
        var sun = new SKPoint(width * 0.777f, height * 0.78f);
        paint.Color = new SKColor(0x4DFFE9B8);
        c.DrawCircle(sun, height * 0.345f, paint);
        paint.Color = new SKColor(0xFFFFE9B8);
        c.DrawCircle(sun, height * 0.2f, paint);
        c.Restore();
        // Drawn after the sun, so that the hills hide its lower part: below the sun's centre the
        // slope stands at about 0.83 of the height, and the disc reaches down to 0.98.
        Hills(c, paint, width, height, 0xFF7A3F7E, [0f, 0.9f, 0.11f, 0.72f, 0.2f, 0.86f, 0.32f, 0.6f, 0.44f, 0.88f, 0.59f, 0.79f, 0.7f, 0.92f, 0.92f, 0.66f, 1f, 0.78f]);
        Hills(c, paint, width, height, 0xFF3B2C6C, [0f, 1f, 0.16f, 0.86f, 0.36f, 0.97f, 0.52f, 0.88f, 0.74f, 1f, 0.88f, 0.87f, 1f, 0.96f]);
        using SKShader fade = Down(height * 0.4f, height, [0x00161E45, 0xC8161E45, 0xFF161E45], [0f, 0.62f, 1f]);
        // Beside a shader only the opacity of this colour counts, and full opacity leaves the fade
        // as its own colours give it.
        paint.Color = SKColors.White;
        paint.Shader = fade;
        c.DrawRect(0f, height * 0.4f, width, height * 0.6f, paint);
    }

    /// <summary>
    /// Stops are shares of the way between from and to, one for each colour. The caller disposes of
    /// the shader.
    /// </summary>
    private static SKShader Down(float from, float to, uint[] colors, float[] stops) =>
        SKShader.CreateLinearGradient(new SKPoint(0f, from), new SKPoint(0f, to), System.Array.ConvertAll(colors, static c => new SKColor(c)), stops, SKShaderTileMode.Clamp);

    /// <summary>One row of hills: points as shares of width and height, from left to right.</summary>
    private static void Hills(SKCanvas c, SKPaint paint, float width, float height, uint color, float[] tops)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(0f, height);
        // Reads x and y in pairs, so tops needs an even length; an odd one would run past its end.
        for (int i = 0; i < tops.Length; i += 2)
            builder.LineTo(tops[i] * width, tops[i + 1] * height);
        builder.LineTo(width, height);
        builder.Close();
        using SKPath path = builder.Detach();
        paint.Color = new SKColor(color);
        c.DrawPath(path, paint);
    }
}
