using Engine;
using SkiaSharp;

/// <summary>Low hills at the lower end of a full screen whose list does not fill it.</summary>
public sealed class NightHills : Painting
{
    // Corners of the facets as shares of width and height, three a triangle, and their colours.
    private static readonly (uint Color, float[] Corners)[] facets =
    [
        (0xFF202B60, [0f, 0.42f, 0.13f, 0.1f, 0.24f, 0.42f, 0.38f, 0f, 0.52f, 0.42f, 0.65f, 0.18f, 0.8f, 0.42f, 0.94f, 0.2f, 1f, 0.34f, 1f, 1f, 0f, 1f]),
        (0xFF2A3670, [0.13f, 0.1f, 0.24f, 0.42f, 0.165f, 0.34f]),
        (0xFF2A3670, [0.38f, 0f, 0.52f, 0.42f, 0.43f, 0.28f]),
        (0xFF2A3670, [0.65f, 0.18f, 0.8f, 0.42f, 0.69f, 0.36f]),
        (0xFF2A3670, [0.94f, 0.2f, 1f, 0.34f, 1f, 0.42f, 0.955f, 0.36f]),
        (0xFF19214F, [0f, 0.72f, 0.16f, 0.5f, 0.34f, 0.75f, 0.55f, 0.53f, 0.76f, 0.78f, 1f, 0.56f, 1f, 1f, 0f, 1f]),
    ];

    public static NightHills Create(Transform parent, string name = "Hills") =>
        SceneObject.Ui(name, parent).Add<NightHills>().LowerStrip(0f, 165f);

    protected override void Paint(SKCanvas c, float width, float height)
    {
        using var paint = new SKPaint { IsAntialias = true };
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
    }
}
