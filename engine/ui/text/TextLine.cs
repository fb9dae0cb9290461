using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The glyphs of one line and its measures.</summary>
internal readonly record struct TextLine(int First, int End, float Width, float Height, float Baseline, bool IsTorn)
{
    /// <summary>A line ends where readers pause if it is filled so far there.</summary>
    private const float FullEnough = 0.7f;

    /// <summary>Breaks a text into lines; <paramref name="factor"/> is how much smaller than wished it is set.</summary>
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
                // The character before may have no glyph: a border between words that is never seen.
                int at = glyphs[end].Character;
                if (end > first && at != glyphs[end - 1].Character && TextBreaks.Between(characters[at - 1], characters[at]))
                {
                    lastBreak = end;
                    if (width >= room * FullEnough && TextBreaks.IsPause(characters[at - 1], characters[at]))
                        lastPause = end;
                }
                bool isSpace = characters[glyphs[end].Character] == ' ';
                if (!isSpace && width + glyphs[end].Advance > room + 0.01f && end > first)
                {
                    // A single word that is too long is torn between two letters, never inside one.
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
                // A last line break opens an empty line.
                into.Add(Measure(text, glyphs, first, first, wish, factor, isTorn: false));
                return;
            }
        }
    }

    /// <summary>Where the line begins in a block as wide as its widest line: side 0 left, 1 middle, 2 right.</summary>
    public float Start(int side, float blockWidth) => (blockWidth - Width) * side / 2f;

    /// <summary>The last place up to <paramref name="end"/> that is between two letters; signs in a row may be torn anywhere.</summary>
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
        // A typed line counts its spaces; a broken one lets them hang over its end.
        float shown = wish.Wraps ? unhung : width;
        FontFace face = (wish.Font ?? (wish.Bold ? Font.Bold : Font.Normal)).Main;
        float height = size * wish.LineHeight;
        float baseline = ((height - ((face.Ascent + face.Descent) * size)) / 2f) + (face.Ascent * size);
        return new TextLine(first, end, shown * factor, height, baseline, isTorn);
    }
}
