/*
 * Paints the title into a picture and draws that picture from then on. Draw paints again when the
 * canvas has another scale, since the picture is made for one pixel density. Paint lays down the
 * dark rim of both lines first and then the coloured letters over it.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>The game's name on the loader: two slanted lines of fat letters.</summary>
public sealed class GameTitle : Graphic
{
    private const float LetterSize = 136f;
    private const float Slant = -0.2f;
    private const float Rim = 25f;
    private const float Depth = 11f;

    private static readonly SKColor rim = new(0xFF1B1650);

    /// <summary>Room for the rim around the element.</summary>
    private const float Margin = 30f;

    private SKImage? letters;
    private float lettersScale;

    protected override void Draw(UiCanvas canvas)
    {
        // Drawing fat outlines takes much longer than drawing a picture of them.
        if (letters == null || lettersScale != canvas.PixelsPerUnit)
        {
            letters?.Dispose();
            letters = Paint(canvas.Size, lettersScale = canvas.PixelsPerUnit);
        }
        // Reaches past the element by the same margin that Paint adds, so the letters keep their
        // place and size.
        canvas.Skia.DrawImage(letters, new SKRect(-Margin, -Margin, canvas.Size.X + Margin, canvas.Size.Y + Margin), UiCanvas.Smooth, canvas.TintPaint(Color, colored: false));
    }

    protected override void OnDestroyed() => letters?.Dispose();

    private static SKImage Paint(Vector2 size, float scale)
    {
        // An element of 500 by 240 at scale 2 gives 1120 by 600 pixels, as 60 units of margin are
        // added before scaling.
        Vector2 pixels = (size + new Vector2(2f * Margin)) * scale;
        using SKSurface surface = SKSurface.Create(new SKImageInfo((int)pixels.X, (int)pixels.Y));
        SKCanvas c = surface.Canvas;
        c.Scale(scale);
        c.Translate(Margin, Margin);
        using SKData data = SKData.CreateCopy(Assets.Bytes("fonts/Nunito-Black.ttf"));
        using SKTypeface face = SKTypeface.FromData(data);
        using var font = new SKFont(face, LetterSize) { SkewX = Slant };
        using SKPath upper = Line(font, "PASSING", size.X * 0.5f, 112f);
        using SKPath lower = Line(font, "LANE", size.X * 0.48f, 226f);
        using var pen = new SKPaint { IsAntialias = true, Color = rim, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = Rim, StrokeJoin = SKStrokeJoin.Round };
        // The lower copy comes first and the upper one covers it, which leaves an edge of 11 units
        // below. Half of the 25 wide stroke plus this drop is 23.5, which fits in the margin of
        // 30.
        foreach (float drop in new[] { Depth, 0f })
        {
            c.Save();
            c.Translate(0f, drop);
            c.DrawPath(upper, pen);
            c.DrawPath(lower, pen);
            c.Restore();
        }
        pen.Style = SKPaintStyle.Fill;
        Fill(c, pen, upper, 0xFFFFFFFF, 0xFFFFE9C4);
        Fill(c, pen, lower, 0xFFFFD05A, 0xFFFF9440);
        return surface.Snapshot();
    }

    /// <summary>
    /// Centres the text by its measured width: 300 wide around 250 starts at 100.
    /// </summary>
    private static SKPath Line(SKFont font, string text, float middle, float baseline) =>
        font.GetTextPath(text, new SKPoint(middle - (font.MeasureText(text) * 0.5f), baseline));

    private static void Fill(SKCanvas c, SKPaint pen, SKPath letters, uint top, uint bottom)
    {
        // The top colour holds for the first quarter of the letters' height, then runs into the
        // bottom one.
        SKRect box = letters.Bounds;
        using SKShader shade = SKShader.CreateLinearGradient(
            new SKPoint(0f, box.Top), new SKPoint(0f, box.Bottom), [new SKColor(top), new SKColor(bottom)], [0.25f, 1f], SKShaderTileMode.Clamp);
        pen.Shader = shade;
        c.DrawPath(letters, pen);
        // The pen outlives the shader, which is disposed at the end of this method.
        pen.Shader = null;
    }
}
