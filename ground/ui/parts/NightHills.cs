using Engine;
using SkiaSharp;

/// <summary>A picture of hills at dusk. It lies at the lower end of a screen, where a short list leaves room.</summary>
public sealed class NightHills : Painting
{
    /// <summary>The usual height, in the units of the design.</summary>
    private const float Height = 310f;

    // Outlines as shares of width and height, and their colours: the mountains, their lit sides, the hills before them, the road.
    private static readonly (uint Color, float[] Corners)[] facets =
    [
        (0xFF202C60, [0.000f, 0.687f, 0.130f, 0.519f, 0.239f, 0.687f, 0.381f, 0.468f, 0.519f, 0.687f, 0.650f, 0.561f, 0.800f, 0.687f, 0.939f, 0.571f, 1.000f, 0.639f, 1.000f, 1.000f, 0.000f, 1.000f]),
        (0xFF4B4090, [0.130f, 0.519f, 0.239f, 0.687f, 0.167f, 0.645f]),
        (0xFF4B4090, [0.381f, 0.468f, 0.519f, 0.687f, 0.430f, 0.613f]),
        (0xFF4B4090, [0.650f, 0.561f, 0.800f, 0.687f, 0.689f, 0.655f]),
        (0xFF4B4090, [0.939f, 0.571f, 1.000f, 0.639f, 1.000f, 0.684f, 0.954f, 0.658f]),
        (0xFF19214F, [0.000f, 0.845f, 0.159f, 0.732f, 0.343f, 0.861f, 0.548f, 0.748f, 0.759f, 0.877f, 1.000f, 0.761f, 1.000f, 1.000f, 0.000f, 1.000f]),
        (0xFF2B3672, [0.454f, 0.806f, 0.589f, 0.865f, 0.615f, 0.900f, 0.574f, 0.939f, 0.504f, 1.000f, 0.361f, 1.000f, 0.500f, 0.948f, 0.552f, 0.919f, 0.565f, 0.900f, 0.552f, 0.865f]),
    ];

    // Places as shares of width and height; radii in the units of the design.
    private static readonly (float X, float Y, float Radius)[] stars = [(0.059f, 0.197f, 0.8f), (0.169f, 0.048f, 1.3f), (0.269f, 0.261f, 0.8f), (0.359f, 0.123f, 1f), (0.580f, 0.223f, 1f), (0.689f, 0.090f, 1.3f), (0.809f, 0.248f, 1f), (0.880f, 0.029f, 1f), (0.950f, 0.174f, 1.3f)];
    private static readonly (float X, float Y, float Radius)[] lamps = [(0.467f, 0.803f, 1.4f), (0.520f, 0.826f, 1.7f), (0.596f, 0.858f, 2.1f), (0.631f, 0.900f, 2.7f), (0.596f, 0.945f, 3.3f)];

    public static NightHills Create(Transform parent) =>
        SceneObject.Ui("Hills", parent).Add<NightHills>().LowerStrip(0f, Height);

    protected override void Paint(SKCanvas c, float width, float height)
    {
        using var paint = new SKPaint { IsAntialias = true };
        using SKShader dusk = SKShader.CreateLinearGradient(
            default, new SKPoint(0f, height * 0.72f), [new SKColor(0x00402F70), new SKColor(0x70402F70), new SKColor(0xFF743B74)], [0f, 0.5f, 1f], SKShaderTileMode.Clamp);
        paint.Shader = dusk;
        c.DrawRect(0f, 0f, width, height, paint);
        paint.Shader = null;
        Dots(c, paint, 0xA0FFFFFF, stars, width, height);
        foreach ((uint color, float[] corners) in facets)
        {
            using var builder = new SKPathBuilder();
            builder.MoveTo(corners[0] * width, corners[1] * height);
            for (int i = 2; i < corners.Length; i += 2)
                builder.LineTo(corners[i] * width, corners[i + 1] * height);
            builder.Close();
            using SKPath path = builder.Detach();
            paint.Color = new SKColor(color);
            c.DrawPath(path, paint);
        }
        Dots(c, paint, 0xFFFFD98A, lamps, width, height);
    }

    private static void Dots(SKCanvas c, SKPaint paint, uint color, (float X, float Y, float Radius)[] dots, float width, float height)
    {
        paint.Color = new SKColor(color);
        foreach ((float x, float y, float radius) in dots)
            c.DrawCircle(x * width, y * height, Look.Px(radius), paint);
    }
}
