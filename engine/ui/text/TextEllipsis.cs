using System.Collections.Generic;

namespace Engine;

/// <summary>Cuts a text that is too long and ends it with three dots.</summary>
internal static class TextEllipsis
{
    private const int Dots = 0x2026;

    public static void Cut(RichText text, List<Glyph> glyphs, List<TextLine> lines, in TextWish wish, float factor)
    {
        float height = 0f;
        for (int i = 0; i < lines.Count; i++)
        {
            height += lines[i].Height;
            bool isLast = i + 1 < lines.Count && height + lines[i + 1].Height > wish.MaxHeight + 0.01f;
            if (!isLast && lines[i].Width <= wish.MaxWidth + 0.01f)
                continue;
            lines[i] = Shorten(text, glyphs, lines[i], wish, factor);
            if (isLast)
            {
                lines.RemoveRange(i + 1, lines.Count - i - 1);
                return;
            }
        }
    }

    /// <summary>Replaces the end of a line with the dots: its last glyph, and as many others as needed to make room.</summary>
    private static TextLine Shorten(RichText text, List<Glyph> glyphs, TextLine line, in TextWish wish, float factor)
    {
        if (line.End <= line.First)
            return line;
        FontFace face = (wish.Font ?? (wish.Bold ? Font.Bold : Font.Normal)).Main;
        if (!face.Shaper.TryGetNominalGlyph(Dots, out uint id))
            return line;
        float perSize = face.Shaper.GetHorizontalGlyphAdvance(id) / (float)face.UnitsPerEm;
        float width = 0f;
        int at = line.First;
        while (at < line.End - 1)
        {
            float dots = perSize * text.Styles[glyphs[at].Style].Size;
            if ((width + glyphs[at].Advance + dots) * factor > wish.MaxWidth)
                break;
            width += glyphs[at].Advance;
            at++;
        }
        while (at > line.First && text.Characters[glyphs[at - 1].Character] == ' ')
            at--;
        Glyph last = glyphs[at];
        TextStyle style = text.Styles[last.Style];
        // The measured width can leave out spaces at the end of a line, so the dots must not count as a space.
        Glyph before = at > line.First ? glyphs[at - 1] : last;
        glyphs[at] = new Glyph { Id = (ushort)id, Face = face, Advance = perSize * style.Size, Style = last.Style, Character = before.Character, Level = before.Level };
        return TextLine.Measure(text, glyphs, line.First, at + 1, wish, factor, isTorn: false);
    }
}
