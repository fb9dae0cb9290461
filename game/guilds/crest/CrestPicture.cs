using Engine;
using SkiaSharp;

/// <summary>A guild's crest: a shield in its colour with its shape on it.</summary>
public sealed class CrestPicture : Painting
{
    private const float Rim = 0.085f;
    private const float Fineness = 2f;

    /// <summary>On a colour that is brighter than this, a white shape would be invisible.</summary>
    private const float Bright = 0.78f;

    private Image shape = null!;

    public CrestData Crest
    {
        get;
        set
        {
            field = value;
            shape.Picture = Icons.Get(Crests.Shapes[value.index]);
            shape.Color = Light(value.color) > Bright ? Color.Hex(0x2C3A7C) : Color.Hex(0xFFF6DC);
            Repaint();
        }
    }

    /// <summary>Creates a crest. It is a little higher than wide.</summary>
    /// <param name="width">In the units of the design, see <see cref="Look.Px(float)"/>.</param>
    public static CrestPicture Create(Transform parent, float width, string name = "Crest")
    {
        var crest = SceneObject.Ui(name, parent).Add<CrestPicture>();
        crest.shape = Pictures.Icon(crest.Transform, Crests.Shapes[0], name: "Shape").Held(Align.Center, 0f, -width * 0.03f, width * 0.56f, width * 0.56f);
        crest.Crest = new CrestData(0, Color.White);
        return crest.Sized(width, width * 1.15f);
    }

    /// <summary>Paints into a bitmap first, because the curves of a path get rough edges on some graphics cards.</summary>
    protected override void Paint(SKCanvas c, float width, float height)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * Fineness), (int)(height * Fineness), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(Fineness);
        PaintShield(surface.Canvas, width, height);
        using SKImage image = surface.Snapshot();
        c.DrawImage(image, new SKRect(0f, 0f, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    private void PaintShield(SKCanvas c, float width, float height)
    {
        using SKPath shield = Shield(width, height);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xFFF7F9FF) };
        // Leave a small margin, or the edge of the picture would cut off the soft edge of the shield.
        c.Translate(width * 0.02f, height * 0.02f);
        c.Scale(0.96f);
        c.DrawPath(shield, paint);
        c.Translate(width * Rim, height * Rim);
        c.Scale(1f - (Rim * 2f));
        Color color = Crest.color;
        using SKShader shader = SKShader.CreateLinearGradient(
            default, new SKPoint(0f, height), [Paint(Color.Lerp(color, Color.White, 0.32f)), Paint(Color.Lerp(color, Color.Hex(0x2A2060), 0.2f))], SKShaderTileMode.Clamp);
        paint.Color = SKColors.White;
        paint.Shader = shader;
        c.DrawPath(shield, paint);
    }

    private static SKColor Paint(Color color) => new((byte)(color.R * 255f), (byte)(color.G * 255f), (byte)(color.B * 255f));

    private static float Light(Color color) => (color.R * 0.3f) + (color.G * 0.59f) + (color.B * 0.11f);

    private static SKPath Shield(float width, float height)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(width * 0.5f, 0f);
        builder.CubicTo(width * 0.66f, height * 0.08f, width * 0.83f, height * 0.1f, width, height * 0.1f);
        builder.LineTo(width, height * 0.55f);
        builder.CubicTo(width, height * 0.79f, width * 0.74f, height * 0.92f, width * 0.5f, height);
        builder.CubicTo(width * 0.26f, height * 0.92f, 0f, height * 0.79f, 0f, height * 0.55f);
        builder.LineTo(0f, height * 0.1f);
        builder.CubicTo(width * 0.17f, height * 0.1f, width * 0.34f, height * 0.08f, width * 0.5f, 0f);
        builder.Close();
        return builder.Detach();
    }
}
