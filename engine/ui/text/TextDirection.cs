using System;
using System.Collections.Generic;
using System.Globalization;

namespace Engine;

/// <summary>Gives each character a level: 0 for left to right, 1 for right to left, 2 for left to right inside Arabic or Hebrew.</summary>
internal static class TextDirection
{
    private const byte Left = 1;
    private const byte Inner = 2;

    /// <summary>Finds the levels; an empty list means that all are 0. A typed text has the main direction of its first letter.</summary>
    public static void Read(ReadOnlySpan<char> text, bool isTyped, List<byte> levels)
    {
        levels.Clear();
        if (!text.ContainsAnyInRange('\u0590', '\u08FF') && !text.ContainsAnyInRange('\uFB1D', '\uFEFC') && !text.ContainsAnyInRange('\uD802', '\uD83B'))
            return;
        bool isLeft = isTyped && BeginsLeft(text);
        byte around = isLeft ? Left : (byte)0;
        byte foreign = isLeft ? Inner : (byte)0;
        int open = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (i > 0 && GoesOn(text[i]))
            {
                levels.Add(levels[i - 1]);
                open += open == i ? 1 : 0;
                continue;
            }
            bool isNumber = IsInNumber(text, i);
            if (!isNumber && !RunsLeft(text[i]) && !char.IsLetter(text[i]))
            {
                levels.Add(around);
                continue;
            }
            bool before = isLeft;
            // In the game's own texts, a number that follows an Arabic or Hebrew name stands to the right of the name.
            if (!isNumber || !isTyped)
                isLeft = RunsLeft(text[i]);
            // Spaces and signs between two letters with the same direction get that direction.
            for (; open < i; open++)
                levels[open] = before != isLeft ? around : isLeft ? Left : foreign;
            levels.Add(!isLeft ? foreign : isNumber ? Inner : Left);
            open++;
        }
    }

    /// <summary>Sorts the glyphs of a line from reading order to their order from left to right.</summary>
    public static void Order(RichText text, List<Glyph> glyphs, in TextLine line)
    {
        // Spaces at the end of a line stay on its right side, even if its letters run from right to left.
        int end = line.End;
        while (end > line.First && text.Characters[glyphs[end - 1].Character] == ' ')
            end--;
        Turn(glyphs, line.First, end, Inner);
        Turn(glyphs, line.First, end, Left);
    }

    private static void Turn(List<Glyph> glyphs, int first, int end, int level)
    {
        for (int i = first; i < end; i++)
        {
            int start = i;
            while (i < end && glyphs[i].Level >= level)
                i++;
            glyphs.Reverse(start, i - start);
        }
    }

    private static bool BeginsLeft(ReadOnlySpan<char> text)
    {
        foreach (char c in text)
        {
            if (RunsLeft(c))
                return true;
            if (char.IsLetter(c))
                return false;
        }
        return false;
    }

    /// <summary>Whether a letter runs from right to left. Letters beyond 16 bits are known by their first half.</summary>
    private static bool RunsLeft(char c) =>
        c is (>= '\u0590' and <= '\u08FF') or (>= '\uFB1D' and <= '\uFDFF') or (>= '\uFE70' and <= '\uFEFC') or '\uD802' or '\uD803' or '\uD83A' or '\uD83B'
        && !char.IsDigit(c);

    /// <summary>Whether this is an accent or the second half of a letter, which has the direction of the character before it.</summary>
    private static bool GoesOn(char c) => char.IsLowSurrogate(c) || CharUnicodeInfo.GetUnicodeCategory(c) == UnicodeCategory.NonSpacingMark;

    private static bool IsInNumber(ReadOnlySpan<char> text, int at) =>
        char.IsDigit(text[at]) || (text[at] is '.' or ',' or ':' && at > 0 && at + 1 < text.Length && char.IsDigit(text[at - 1]) && char.IsDigit(text[at + 1]));
}
