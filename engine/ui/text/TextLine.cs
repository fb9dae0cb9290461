using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>One line of a text: which glyphs it has, and its size.</summary>
internal readonly record struct TextLine(int First, int End, float Width, float Height, float Baseline, bool IsTorn)
{
    /// <summary>A line should end at a pause, such as a comma, if at least this share of the line is full.</summary>
    private const float FullEnough = 0.7f;

    /// <summary>Breaks a text into lines. <paramref name="factor"/> is the size of the text as a share of the wished size.</summary>
    public static void Break(RichText text, List<Glyph> glyphs, in TextWish wish, float factor, List<TextLine> into)
    {
        into.Clear();
        ReadOnlySpan<char> characters = text.Characters;
        float room = wish.Wraps ? wish.MaxWidth / factor : float.PositiveInfinity;
        int first = 0;
        while (true)
        {
            int end = first;
            int lastBreak = -1;
            int lastPause = -1;
            float width = 0f;
            bool torn = false;
            while (end < glyphs.Count && characters[glyphs[end].Character] != '\n')
            {
                int at = glyphs[end].Character;
                // Take characters[at - 1], not the previous glyph's character: U+200B allows a line break, but has no glyph in some fonts.
                if (end > first && at != glyphs[end - 1].Character && TextBreaks.Between(characters[at - 1], characters[at]))
                {
                    lastBreak = end;
                    if (width >= room * FullEnough && TextBreaks.IsPause(characters[at - 1], characters[at]))
                        lastPause = end;
                }
                bool isSpace = characters[glyphs[end].Character] == ' ';
                if (!isSpace && width + glyphs[end].Advance > room + 0.01f && end > first)
                {
                    // A word that is longer than the line is split between two letters.
                    torn = lastBreak < 0;
                    end = torn ? Tear(characters, glyphs, first, end) : lastPause > 0 ? lastPause : lastBreak;
                    break;
                }
                width += glyphs[end].Advance;
                end++;
            }
            into.Add(Measure(text, glyphs, first, end, wish, factor, torn));
            if (end >= glyphs.Count)
                return;
            first = characters[glyphs[end].Character] == '\n' ? end + 1 : end;
            if (first >= glyphs.Count)
            {
                // A text that ends with '\n' has an empty last line.
                into.Add(Measure(text, glyphs, first, first, wish, factor, isTorn: false));
                return;
            }
        }
    }

    /// <summary>Where the line begins in a block of this width. The side is 0 for left, 1 for the middle, 2 for right.</summary>
    public float Start(int side, float blockWidth) => (blockWidth - Width) * side / 2f;

    /// <summary>The last place where the word can be split, not after <paramref name="end"/>. If there is none, returns the end.</summary>
    private static int Tear(ReadOnlySpan<char> characters, List<Glyph> glyphs, int first, int end)
    {
        for (int at = end; at > first; at--)
        {
            int before = glyphs[at - 1].Character;
            int after = glyphs[at].Character;
            if (before != after && !TextBreaks.AreOne(characters[before], characters[after]))
                return at;
        }
        return end;
    }

    public static TextLine Measure(RichText text, List<Glyph> glyphs, int first, int end, in TextWish wish, float factor, bool isTorn)
    {
        float width = 0f;
        float unhung = 0f;
        float size = first == end ? wish.Size : 0f;
        for (int i = first; i < end; i++)
        {
            width += glyphs[i].Advance;
            if (text.Characters[glyphs[i].Character] != ' ')
                unhung = width;
            size = MathF.Max(size, text.Styles[glyphs[i].Style].Size);
        }
        size *= factor;
        // Without wrapping, spaces at the end belong to the width, because a text field needs them.
        float shown = wish.Wraps ? unhung : width;
        FontFace face = (wish.Font ?? (wish.Bold ? Font.Bold : Font.Normal)).Main;
        float height = size * wish.LineHeight;
        float baseline = ((height - ((face.Ascent + face.Descent) * size)) / 2f) + (face.Ascent * size);
        return new TextLine(first, end, shown * factor, height, baseline, isTorn);
    }
}
