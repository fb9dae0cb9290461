/*
 * Lays a text out once and keeps what is needed to draw it many times. Set reads the markup,
 * shapes the glyphs, breaks them into lines, shrinks and cuts them if asked, and then Place turns
 * the result into blobs, icons, strikes and caret positions, which Draw, DrawIcons and the caret
 * methods use. The working lists are static and shared by all blocks, so their content only counts
 * during one Set, and two calls of Set must not overlap. The blobs belong to the block, and Clear
 * must be called to free them.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The settings of a text: its look, and the space that it has.</summary>
internal readonly record struct TextWish(
    Font? Font, bool Bold, float Size, float LineHeight, int Side, float MaxWidth, float MaxHeight, bool Wraps, bool Ellipsis, float SmallestSize, float Slant);

/// <summary>A text laid out in lines, ready to draw. Its origin is its upper left corner.</summary>
internal sealed class TextBlock
{
    private static readonly RichText rich = new();
    private static readonly List<Glyph> glyphs = [];
    private static readonly List<TextLine> lines = [];
    private static readonly SKTextBlobBuilder builder = new();
    /// <summary>
    /// Buffers for the run that is being collected. Both have the same length, because Add checks
    /// only this one before it enlarges them together.
    /// </summary>
    private static ushort[] ids = new ushort[64];
    private static SKPoint[] points = new SKPoint[64];

    private readonly List<Part> parts = [];
    private readonly List<PlacedIcon> icons = [];
    private readonly List<Strike> strikes = [];
    /// <summary>
    /// Either empty or one entry longer than the characters: the last entry is the caret after the
    /// text.
    /// </summary>
    private readonly List<float> caretPlaces = [];

    public Vector2 Size { get; private set; }

    /// <summary>The font size after shrinking.</summary>
    public float FontSize { get; private set; }

    public int LineCount { get; private set; }

    /// <summary>Whether to keep the positions between the letters, which a text field needs for its caret.</summary>
    public bool KeepsCarets { get; set; }

    public void Set(string text, bool markup, in TextWish wish)
    {
        Clear();
        FontSize = wish.Size;
        rich.Read(text, markup, wish.Size);
        // Shaped only once, at full size. Shrinking multiplies the advances and offsets by a
        // factor, while the width, height and baseline of a line come from Break, which gets the
        // factor, and are used as they are.
        TextShaper.Shape(rich, isTyped: !markup, wish.Font, wish.Bold, glyphs);
        float factor = 1f;
        TextLine.Break(rich, glyphs, wish, factor, lines);
        if (wish.SmallestSize > 0f)
        {
            // A size of 20 with a smallest size of 14 gives 0.7. The cap at 1 keeps a smallest
            // size above the wanted size from enlarging the text.
            float least = MathF.Min(1f, wish.SmallestSize / wish.Size);
            while (factor > least && !Fits(wish, factor))
            {
                // Each step makes the factor smaller or sets it to the least one, so the loop ends
                // even if the text never fits.
                factor = MathF.Max(least, NextFactor(wish, factor));
                TextLine.Break(rich, glyphs, wish, factor, lines);
            }
            FontSize = wish.Size * factor;
        }
        // Comes after the shrinking, so that only what doesn't fit at the final size is cut.
        if (wish.Ellipsis)
            TextEllipsis.Cut(rich, glyphs, lines, wish, factor);
        Place(wish, factor);
    }

    public void Draw(UiCanvas canvas, Vector2 at, Color color, SKPaint paint, bool isShade)
    {
        for (int i = 0; i < parts.Count; i++)
        {
            // A shade, such as a shadow or an outline, has one colour throughout, so colours from
            // the markup are ignored for it.
            SKColor wanted = (isShade ? color : Over(parts[i].Color, color)).ToSkia(canvas.Opacity);
            if (paint.Color != wanted)
                paint.Color = wanted;
            canvas.Skia.DrawText(parts[i].Blob, at.X, at.Y, paint);
        }
        for (int i = 0; i < strikes.Count; i++)
        {
            Strike s = strikes[i];
            paint.Color = (isShade ? color : Over(s.Color, color)).ToSkia(canvas.Opacity);
            canvas.Skia.DrawRect(at.X + s.X, at.Y + s.Y, s.Width, s.Height, paint);
        }
    }

    /// <summary>
    /// Separate from Draw, which a label may call up to three times for shadow, outline and
    /// letters, while icons are drawn once.
    /// </summary>
    public void DrawIcons(UiCanvas canvas, Vector2 at, Color color)
    {
        for (int i = 0; i < icons.Count; i++)
        {
            PlacedIcon icon = icons[i];
            icon.Icon.Draw(canvas, at + icon.Position, new Vector2(icon.Size), Over(icon.Color, color));
        }
    }

    /// <summary>The x of the caret before a character. The text must be a single line.</summary>
    public float CaretAt(int character) =>
        caretPlaces.Count == 0 ? 0f : caretPlaces[Math.Clamp(character, 0, caretPlaces.Count - 1)];

    /// <summary>The position between two characters that is nearest to an x.</summary>
    public int CharacterAt(float x)
    {
        // On a tie the earlier position stays. Without carets the result is 0.
        int best = 0;
        for (int i = 1; i < caretPlaces.Count; i++)
        {
            if (MathF.Abs(caretPlaces[i] - x) < MathF.Abs(caretPlaces[best] - x))
                best = i;
        }
        return best;
    }

    public void Clear()
    {
        // Blobs hold native memory, so they are disposed before the list forgets them. Size,
        // FontSize and LineCount keep their values until the next Set.
        for (int i = 0; i < parts.Count; i++)
            parts[i].Blob.Dispose();
        parts.Clear();
        icons.Clear();
        strikes.Clear();
        caretPlaces.Clear();
    }

    /// <summary>The colour of the markup with the opacity of the label, or the label's colour if the markup has none.</summary>
    private static Color Over(Color? own, Color label) => own is { } c ? c with { A = c.A * label.A } : label;

    private static bool Fits(in TextWish wish, float factor)
    {
        float height = 0f;
        foreach (TextLine line in lines)
        {
            // The small tolerance keeps rounding errors from shrinking a text that just fits. A
            // torn line counts as too large whatever its width is.
            if (line.Width > wish.MaxWidth + 0.01f || line.IsTorn)
                return false;
            height += line.Height;
        }
        return height <= wish.MaxHeight + 0.01f;
    }

    /// <summary>The next factor to try for a text that is too large. A wrapped text needs small steps.</summary>
    private static float NextFactor(in TextWish wish, float factor)
    {
        if (wish.Wraps)
            return factor * 0.95f;
        // Starts above 0, so that an empty text causes no division by zero.
        float widest = 0.01f;
        float height = 0.01f;
        foreach (TextLine line in lines)
        {
            widest = MathF.Max(widest, line.Width);
            height += line.Height;
        }
        // Without wrapping, the size shrinks in proportion: a width of 300 in a space of 240 gives
        // 0.8 at once. The 0.999 forces a step if the measures fit but the text was still refused.
        return factor * MathF.Min(0.999f, MathF.Min(wish.MaxWidth / widest, wish.MaxHeight / height));
    }

    private void Place(in TextWish wish, float factor)
    {
        float width = 0f;
        float height = 0f;
        foreach (TextLine line in lines)
        {
            // Puts the glyphs into their order from left to right, in place. This must follow the
            // last Break and Cut, which work in reading order, and come before the steps below,
            // which add up advances from the left.
            TextDirection.Order(rich, glyphs, line);
            width = MathF.Max(width, line.Width);
            height += line.Height;
        }
        // Set before the steps below, because line.Start aligns each line within the widest one.
        Size = new Vector2(width, height);
        LineCount = lines.Count;
        if (KeepsCarets)
            PlaceCarets(factor);
        PlaceIcons(wish, factor);
        PlaceStrikes(wish, factor);
        PlaceGlyphs(wish, factor);
    }

    private void PlaceCarets(float factor)
    {
        int count = rich.Characters.Length;
        // NaN marks characters for which no glyph has been met yet.
        for (int i = 0; i < count; i++)
            caretPlaces.Add(float.NaN);
        caretPlaces.Add(0f);
        float x = 0f;
        int last = -1;
        foreach (Glyph g in glyphs)
        {
            // Three letters with advances of 10, 8 and 12 get carets at 0, 10, 18 and 30. Two
            // letters of 10 each that run left get 20, 10 and 0.
            float next = x + (g.Advance * factor);
            // The caret stands before a letter. For a letter that runs from right to left, that is on its right side.
            if (g.RunsLeft || float.IsNaN(caretPlaces[g.Character]))
                caretPlaces[g.Character] = g.RunsLeft ? next : x;
            // The last entry follows the character that is last in reading order, which needn't be
            // the rightmost glyph.
            if (g.Character > last || (g.Character == last && !g.RunsLeft))
            {
                last = g.Character;
                caretPlaces[count] = g.RunsLeft ? x : next;
            }
            x = next;
        }
        // If a glyph shows several characters, there are no positions between them: use the one after the glyph.
        for (int i = count - 1; i >= 0; i--)
        {
            if (float.IsNaN(caretPlaces[i]))
                caretPlaces[i] = caretPlaces[i + 1];
        }
    }

    private void PlaceGlyphs(in TextWish wish, float factor)
    {
        // One blob for each colour. Nearly all texts have a single one.
        for (int s = 0; s < rich.Styles.Count; s++)
        {
            Color? color = rich.Styles[s].Color;
            bool seen = false;
            // A colour that returns later was already collected with its first style: label
            // colour, red, label colour makes two blobs.
            for (int earlier = 0; earlier < s && !seen; earlier++)
                seen = rich.Styles[earlier].Color == color;
            if (!seen && Collect(color, wish, factor) is { } blob)
                parts.Add(new Part(blob, color));
        }
    }

    private SKTextBlob? Collect(Color? color, in TextWish wish, float factor)
    {
        bool any = false;
        float y = 0f;
        foreach (TextLine line in lines)
        {
            float x = line.Start(wish.Side, Size.X);
            float baseline = y + line.Baseline;
            int count = 0;
            FontFace? face = null;
            float size = 0f;
            for (int i = line.First; i < line.End; i++)
            {
                Glyph g = glyphs[i];
                TextStyle style = rich.Styles[g.Style];
                // Glyphs that are left out here still move x below, so the letters of each colour
                // land in their places in the whole line.
                if (g.Face != null && style.Color == color && rich.Characters[g.Character] != '\n')
                {
                    // A run has a single font, so a change of face or size ends it. The factor is
                    // the same for all, so the unscaled sizes can be compared.
                    if (count > 0 && (face != g.Face || size != style.Size))
                    {
                        Flush(face!, size * factor, wish.Slant, count);
                        count = 0;
                    }
                    face = g.Face;
                    size = style.Size;
                    any = true;
                    Add(count++, g.Id, x + (g.X * factor), baseline + (g.Y * factor));
                }
                x += g.Advance * factor;
            }
            if (count > 0)
                Flush(face!, size * factor, wish.Slant, count);
            y += line.Height;
        }
        // Build is called only if a run was added. It also empties the builder for the next
        // colour.
        return any ? builder.Build() : null;
    }

    private static void Add(int index, ushort id, float x, float y)
    {
        if (index == ids.Length)
        {
            Array.Resize(ref ids, index * 2);
            Array.Resize(ref points, index * 2);
        }
        ids[index] = id;
        points[index] = new SKPoint(x, y);
    }

    private static void Flush(FontFace face, float size, float slant, int count) =>
        builder.AddPositionedRun(ids.AsSpan(0, count), face.At(size, slant), points.AsSpan(0, count));

    private void PlaceIcons(in TextWish wish, float factor)
    {
        // A share of the font size, taken from the label's main font even if the icon stands in
        // bold text.
        float capHeight = (wish.Font ?? (wish.Bold ? Font.Bold : Font.Normal)).Main.CapHeight;
        float y = 0f;
        foreach (TextLine line in lines)
        {
            float x = line.Start(wish.Side, Size.X);
            for (int i = line.First; i < line.End; i++)
            {
                TextStyle style = rich.Styles[glyphs[i].Style];
                if (style.Icon != null)
                {
                    float size = style.Size * factor;
                    float side = size * TextShaper.IconSize;
                    // Centres the icon at half the height of the capitals: for a size of 20 and a
                    // CapHeight of 0.7, its middle is 7 above the baseline.
                    var place = new Vector2(x + (size * TextShaper.IconAir), y + line.Baseline - (size * capHeight / 2f) - (side / 2f));
                    icons.Add(new PlacedIcon(style.Icon, place, side, style.Color));
                }
                x += glyphs[i].Advance * factor;
            }
            y += line.Height;
        }
    }

    private void PlaceStrikes(in TextWish wish, float factor)
    {
        float y = 0f;
        foreach (TextLine line in lines)
        {
            float x = line.Start(wish.Side, Size.X);
            for (int i = line.First; i < line.End; i++)
            {
                TextStyle style = rich.Styles[glyphs[i].Style];
                float width = glyphs[i].Advance * factor;
                // One bar for each glyph, so that it follows changes of size and colour; the bars
                // of neighbours touch. At a size of 20, a bar begins 6 above the baseline and is 2
                // thick.
                if (style.Struck)
                    strikes.Add(new Strike(x, y + line.Baseline - (style.Size * factor * 0.3f), width, style.Size * factor * 0.1f, style.Color));
                x += width;
            }
            y += line.Height;
        }
    }

    private readonly record struct Part(SKTextBlob Blob, Color? Color);

    private readonly record struct PlacedIcon(Icon Icon, Vector2 Position, float Size, Color? Color);

    private readonly record struct Strike(float X, float Y, float Width, float Height, Color? Color);
}
