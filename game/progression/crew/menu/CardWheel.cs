using System;
using Engine;
using SkiaSharp;

/// <summary>A drum of card backs. Its upper and lower ends curve away from the viewer.</summary>
public sealed class CardWheel : Graphic
{
    public const int Cards = 25;

    private const float Step = MathF.Tau / Cards * 1.6f;

    /// <summary>How far the eye is from the drum's axis, in radii.</summary>
    private const float Eye = 4.2f;

    /// <summary>A small, flat back of a card, for the place in the crew tab where members are hired.</summary>
    public static readonly Surface SmallBack = new()
    {
        Fill = [Color.Hex(0xF4F6FF), Color.Hex(0xAEBBE6)],
        Corner = Look.Px(8f),
        Line = Color.Hex(0xFFFFFF),
        LineWidth = Look.Px(1f),
        Shadow = Color.Hex(0x080B26, 0.4f),
        ShadowBlur = Look.Px(5f),
        ShadowDrop = Look.Px(2f),
    };

    private static readonly float width = Look.Px(330f);
    private static readonly float height = Look.Px(214f);
    private static readonly float radius = height / Step * 1.06f;

    private SKPicture? back;

    /// <summary>How many cards have passed the middle. The fraction is for the card that is passing it now.</summary>
    public float Turned { get; set; }

    protected override void Draw(UiCanvas canvas)
    {
        back ??= Paint();
        SKCanvas skia = canvas.Skia;
        int saved = skia.Save();
        skia.Translate(canvas.Size.X / 2f, canvas.Size.Y / 2f);
        float first = -(Turned - MathF.Floor(Turned));
        int reach = (int)(MathF.PI / 2f / Step);
        for (int i = -reach; i <= reach + 1; i++)
        {
            float angle = (first + i) * Step;
            if (MathF.Abs(angle) < 1.35f)
                DrawBack(skia, canvas, angle);
        }
        skia.RestoreToCount(saved);
    }

    protected override void OnDestroyed() => back?.Dispose();

    private void DrawBack(SKCanvas skia, UiCanvas canvas, float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle);
        float near = (Eye - 1f) * radius;
        int saved = skia.Save();
        // A card lies on the drum as a tangent; what is farther from the eye gets smaller.
        skia.Concat(new SKMatrix
        {
            ScaleX = 1f,
            ScaleY = cos,
            TransY = radius * sin,
            Persp1 = sin / near,
            Persp2 = ((Eye * radius) - (radius * cos)) / near,
        });
        skia.DrawPicture(back);
        skia.DrawRoundRect(-width / 2f, -height / 2f, width, height, Look.Px(20f), Look.Px(20f), canvas.TintPaint(Palette.Navy.Fade(1f - (cos * cos)), colored: true));
        skia.RestoreToCount(saved);
    }

    private static SKPicture Paint()
    {
        using var recorder = new SKPictureRecorder();
        SKCanvas skia = recorder.BeginRecording(new SKRect(-width, -height, width, height));
        var place = new SKRect(-width / 2f, -height / 2f, width / 2f, height / 2f);
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateLinearGradient(new SKPoint(0f, place.Top), new SKPoint(0f, place.Bottom), [new SKColor(0xFFF4F6FF), new SKColor(0xFFA9B5DE)], SKShaderTileMode.Clamp);
        skia.DrawRoundRect(place, Look.Px(20f), Look.Px(20f), paint);
        paint.Shader.Dispose();
        paint.Shader = null;
        paint.Color = new SKColor(0xFF7F8FC8);
        paint.IsStroke = true;
        paint.StrokeWidth = Look.Px(2f);
        place.Inflate(-Look.Px(10f), -Look.Px(10f));
        skia.DrawRoundRect(place, Look.Px(13f), Look.Px(13f), paint);
        paint.IsStroke = false;
        foreach (float x in (float[])[place.Left + Look.Px(32f), place.Right - Look.Px(58f)])
        {
            foreach (float y in (float[])[place.Top + Look.Px(18f), place.Bottom - Look.Px(42f)])
                Stripes(skia, x, y, paint);
        }
        return recorder.EndRecording();
    }

    /// <summary>Two racing stripes, the game's emblem.</summary>
    private static void Stripes(SKCanvas skia, float x, float y, SKPaint paint)
    {
        for (int i = 0; i < 2; i++)
        {
            using var builder = new SKPathBuilder();
            float left = x + Look.Px(i * 14f);
            builder.MoveTo(left, y + Look.Px(24f));
            builder.LineTo(left + Look.Px(8f), y);
            builder.LineTo(left + Look.Px(17f), y);
            builder.LineTo(left + Look.Px(9f), y + Look.Px(24f));
            builder.Close();
            using SKPath path = builder.Detach();
            skia.DrawPath(path, paint);
        }
    }
}
