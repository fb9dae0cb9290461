/*
 * Paints an evening landscape in layers, where later shapes cover earlier ones: sky, glow, sun,
 * road, and the border last. Positions are shares of the width and height, so the scene stretches
 * with its card. One paint object serves every layer and keeps its settings from step to step, so
 * the order of the changes to it matters.
 */
using Engine;
using SkiaSharp;

/// <summary>A road into the evening sun, behind the invitation.</summary>
public sealed class InvitationPicture : Painting
{
    public static InvitationPicture Create(Transform parent, string name = "Invitation") => SceneObject.Ui(name, parent).Add<InvitationPicture>();

    protected override void Paint(SKCanvas c, float width, float height)
    {
        using var paint = new SKPaint { IsAntialias = true };
        float corner = Look.Px(20f);
        var frame = new SKRoundRect(new SKRect(0f, 0f, width, height), corner);
        c.Save();
        c.ClipRoundRect(frame, antialias: true);
        using SKShader sky = SKShader.CreateLinearGradient(
            default, new SKPoint(width, height * 0.4f), [new SKColor(0xFF57309A), new SKColor(0xFFA14E8F), new SKColor(0xFFF08A6B)], [0f, 0.5f, 1f], SKShaderTileMode.Clamp);
        paint.Shader = sky;
        c.DrawRect(0f, 0f, width, height, paint);
        // A shader replaces the paint's colour, so the circles would get the sky's gradient if it
        // stayed.
        paint.Shader = null;
        paint.Color = new SKColor(0x38FFE9B8);
        c.DrawCircle(width * 0.75f, height * 0.5f, height * 0.52f, paint);
        paint.Color = new SKColor(0xFFFBD9A6);
        c.DrawCircle(width * 0.75f, height * 0.5f, height * 0.34f, paint);
        using var builder = new SKPathBuilder();
        builder.MoveTo(width * 0.34f, height);
        builder.LineTo(width * 0.74f, height * 0.72f);
        builder.LineTo(width, height * 0.86f);
        builder.LineTo(width, height);
        builder.Close();
        using SKPath road = builder.Detach();
        paint.Color = new SKColor(0xFF6B3F74);
        c.DrawPath(road, paint);
        c.Restore();
        paint.IsStroke = true;
        paint.StrokeWidth = Look.Px(2f);
        paint.Color = new SKColor(0xFFFFD79A);
        // A stroke lies half on each side of its path. Shrinking the frame by 1, half of the
        // stroke's 2, keeps the whole border inside the picture.
        frame.Inflate(-Look.Px(1f), -Look.Px(1f));
        c.DrawRoundRect(frame, paint);
    }
}
