using System;
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>Paints the fill of a bar at any length without allocating memory: bars of the race move in every frame.</summary>
internal sealed class BarPaint : IDisposable
{
    private static readonly float inset = Look.Px(1.5f);
    private static readonly float lightWidth = Look.Px(2f);

    private readonly SKPaint face = new() { IsAntialias = true };
    private readonly SKPaint light = new() { IsAntialias = true, IsStroke = true, StrokeWidth = lightWidth };
    private BarFill made;
    private float height;

    /// <summary>A fill as a surface, for parts other than <see cref="Bar"/>.</summary>
    public static Surface SurfaceOf(BarFill fill)
    {
        (Color upper, Color lower) = ColorsOf(fill);
        return new Surface { Fill = [upper, lower], Corner = Surface.Round, Light = Color.White.Fade(0.45f), LightWidth = lightWidth };
    }

    /// <summary>The x at which the fill of a bar ends.</summary>
    public static float EndOf(Vector2 bar, float share)
    {
        Vector2 room = bar - new Vector2(inset * 2f);
        // If the fill were narrower than its height, it would look like a splinter.
        return inset + MathF.Max(room.Y, room.X * share);
    }

    /// <summary>Fills a share of a bar's length, inside the bar's edge.</summary>
    public void DrawShare(UiCanvas canvas, BarFill fill, float share, float opacity)
    {
        var size = new Vector2(EndOf(canvas.Size, share) - inset, canvas.Size.Y - (inset * 2f));
        Draw(canvas, fill, new Vector2(inset), size, opacity);
    }

    public void Draw(UiCanvas canvas, BarFill fill, Vector2 at, Vector2 size, float opacity)
    {
        if (height != size.Y || made != fill)
            Make(fill, at.Y, size.Y);
        SKColor shade = SKColors.White.WithAlpha((byte)(opacity * canvas.Opacity * 255f));
        if (face.Color != shade)
            face.Color = light.Color = shade;
        float corner = size.Y / 2f;
        canvas.Skia.DrawRoundRect(at.X, at.Y, size.X, size.Y, corner, corner, face);
        float half = lightWidth / 2f;
        canvas.Skia.DrawRoundRect(at.X + half, at.Y + half, size.X - lightWidth, size.Y - lightWidth, corner - half, corner - half, light);
    }

    public void Dispose()
    {
        face.Shader?.Dispose();
        light.Shader?.Dispose();
        face.Dispose();
        light.Dispose();
    }

    private static (Color Upper, Color Lower) ColorsOf(BarFill fill) => fill switch
    {
        BarFill.Coral => (Color.Hex(0xFF9A90), Color.Hex(0xF04E57)),
        BarFill.Amber => (Color.Hex(0xFFD76B), Color.Hex(0xFF9F1C)),
        BarFill.Ice => (Color.Hex(0xC4F4FF), Color.Hex(0x4CC4F0)),
        BarFill.Violet => (Color.Hex(0xB98AFF), Color.Hex(0x7F48E0)),
        _ => (Color.Hex(0x7BF0CB), Color.Hex(0x1DBB8A)),
    };

    private static SKShader Down(float from, float to, SKColor upper, SKColor lower) =>
        SKShader.CreateLinearGradient(new SKPoint(0f, from), new SKPoint(0f, to), [upper, lower], SKShaderTileMode.Clamp);

    private void Make(BarFill fill, float top, float newHeight)
    {
        made = fill;
        height = newHeight;
        (Color upper, Color lower) = ColorsOf(fill);
        face.Shader?.Dispose();
        light.Shader?.Dispose();
        face.Shader = Down(top, top + height, Skia(upper), Skia(lower));
        light.Shader = Down(top, top + (height * 0.4f), new SKColor(0x73FFFFFF), new SKColor(0x00FFFFFF));
    }

    private static SKColor Skia(Color c) => new((byte)(c.R * 255f), (byte)(c.G * 255f), (byte)(c.B * 255f));
}
