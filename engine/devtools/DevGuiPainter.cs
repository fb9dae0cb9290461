/*
 * Paints the entries of DevGui.Items in list order, so later ones cover earlier ones where they
 * overlap. Draw fills a rounded rectangle, then Write puts the text on it, all lines shrunk by one
 * common scale. Both recolour shared static paints for each item, so calls must not overlap.
 */
using System;
using System.Drawing;
using SkiaSharp;

namespace Engine;

/// <summary>Draws the developer tools over everything else.</summary>
internal static class DevGuiPainter
{
    private const float FontSize = 20f;
    private const float LineHeight = 24f;
    private const float Margin = 8f;

    private static readonly SKPaint ground = new() { IsAntialias = true };
    private static readonly SKPaint letters = new() { IsAntialias = true };

    public static void Draw(SKCanvas canvas)
    {
        foreach (DevGui.Item item in DevGui.Items)
        {
            // Ground counts only for an unpressed button; pressed buttons and other kinds ignore
            // it.
            ground.Color = item.Kind switch
            {
                DevGui.ItemKind.Button when item.Ground is { } color => color.ToSkia(),
                DevGui.ItemKind.Button => new SKColor(0x47, 0x59, 0xAE, 0xE6),
                DevGui.ItemKind.PressedButton => new SKColor(0x2E, 0xD6, 0xA1, 0xE6),
                _ => new SKColor(0x10, 0x17, 0x35, 0xD0),
            };
            RectangleF at = item.Place;
            canvas.DrawRoundRect(at.X, at.Y, at.Width, at.Height, 6f, 6f, ground);
            Write(canvas, item);
        }
    }

    private static void Write(SKCanvas canvas, in DevGui.Item item)
    {
        RectangleF at = item.Place;
        bool isBox = item.Kind == DevGui.ItemKind.Box;
        letters.Color = item.Ink?.ToSkia() ?? SKColors.White;
        string[] lines = item.Text.Split('\n');
        SKFont font = Font.Normal.Main.At(FontSize, 0f);
        // Starting at 1 keeps the division below from dividing by zero when the text is empty.
        float widest = 1f;
        foreach (string line in lines)
            widest = Math.Max(widest, font.MeasureText(line));
        // Text that is wider than its place is written smaller.
        float scale = Math.Min(1f, (at.Width - Margin) / widest);
        // A 200-wide line in a 108-wide place gives scale 0.5: font size 10, line step 12.
        font = Font.Normal.Main.At(FontSize * scale, 0f);
        float x = isBox ? at.X + Margin : at.X + (at.Width / 2f);
        float y = isBox ? at.Y + Margin : at.Y + ((at.Height - (lines.Length * LineHeight * scale)) / 2f);
        foreach (string line in lines)
        {
            // DrawText takes the baseline as y, which lies 18 below the line's top at full scale.
            canvas.DrawText(line, x, y + ((FontSize - 2f) * scale), isBox ? SKTextAlign.Left : SKTextAlign.Center, font, letters);
            y += LineHeight * scale;
        }
    }
}
