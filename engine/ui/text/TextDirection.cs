using System;
using System.Collections.Generic;
using System.Globalization;

namespace Engine;

/// <summary>
/// Which way letters run: those of Arabic and Hebrew to the left, numbers and foreign words among them to the right again.
/// Each character has a level, which is odd where it runs to the left.
/// </summary>
internal static class TextDirection
{
    private const byte Left = 1;
    private const byte Inner = 2;

    /// <summary>
    /// The level of each character, or none at all when every one runs to the right. The game's own texts do, whoever is
    /// named in them; what a player typed runs as its first letter does.
    /// </summary>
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
            // A number that a player typed belongs to the words before it, in the game's own texts only names run left.
            if (!isNumber || !isTyped)
                isLeft = RunsLeft(text[i]);
            // Spaces and signs between two letters that run the same way go with them.
            for (; open < i; open++)
                levels[open] = before != isLeft ? around : isLeft ? Left : foreign;
            levels.Add(!isLeft ? foreign : isNumber ? Inner : Left);
            open++;
        }
    }

    /// <summary>Puts the glyphs of a line, which follow each other as they are read, where they stand.</summary>
    public static void Order(RichText text, List<Glyph> glyphs, in TextLine line)
    {
        // Spaces hang over the end of a line, whichever way it runs.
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

    /// <summary>Letters of the scripts that run to the left; of those beyond 16 bits the first half.</summary>
    private static bool RunsLeft(char c) =>
        c is (>= '\u0590' and <= '\u08FF') or (>= '\uFB1D' and <= '\uFDFF') or (>= '\uFE70' and <= '\uFEFC') or '\uD802' or '\uD803' or '\uD83A' or '\uD83B'
        && !char.IsDigit(c);

    /// <summary>An accent or the second half of a letter: as what it stands on.</summary>
    private static bool GoesOn(char c) => char.IsLowSurrogate(c) || CharUnicodeInfo.GetUnicodeCategory(c) == UnicodeCategory.NonSpacingMark;

    private static bool IsInNumber(ReadOnlySpan<char> text, int at) =>
        char.IsDigit(text[at]) || (text[at] is '.' or ',' or ':' && at > 0 && at + 1 < text.Length && char.IsDigit(text[at - 1]) && char.IsDigit(text[at + 1]));
}
