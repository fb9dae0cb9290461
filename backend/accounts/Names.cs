using System;
using System.Globalization;
using System.Linq;
using System.Text;

namespace Backend;

/// <summary>Rules for the names of players and guilds.</summary>
public static class Names
{
    /// <summary>The greatest <see cref="string.Length"/> of a name. Most emoji have a length of 2 or more.</summary>
    public const int Longest = 25;

    /// <summary>The least <see cref="string.Length"/> of a name. Marks count, too: the Thai name "ส้ม" has a length of 3.</summary>
    private const int Shortest = 3;

    /// <summary>Characters that are invisible, although Unicode lists them as letters or symbols.</summary>
    private const string Blanks = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>From this character on there are writing systems that need invisible characters to join or separate letters.</summary>
    private const int FirstJoined = 0x600;

    /// <summary>The flags of England, Scotland and Wales: a black flag, and invisible letters that name the country.</summary>
    private static readonly Rune[][] flags = [Flag("gbeng"), Flag("gbsct"), Flag("gbwls")];

    public static string Checked(string name)
    {
        name = name.Trim();
        return Fault(name) is { } fault ? throw new Refusal(Refusal.NameNotAvailable, fault) : name;
    }

    /// <summary>The reason why a name isn't allowed; null for a valid name.</summary>
    public static string? Fault(string name) =>
        name.Length is < Shortest or > Longest ? "A name has 3 to 25 characters"
        : Visible(name) != name ? "The name holds a character that nobody can see"
        : null;

    /// <summary>
    /// The text as a single line without invisible characters. With them, a name could look empty. If there are only accents or other marks, the
    /// result is empty.
    /// </summary>
    public static string Visible(string text)
    {
        Rune[] runes = [.. text.EnumerateRunes()];
        StringBuilder visible = new(text.Length);
        bool hasMoreThanMarks = false;
        int flagEnd = 0;
        for (int i = 0; i < runes.Length; i++)
        {
            foreach (Rune[] flag in flags)
            {
                if (runes.AsSpan(i).StartsWith(flag))
                    flagEnd = i + flag.Length;
            }
            UnicodeCategory kind = Rune.GetUnicodeCategory(runes[i]);
            bool isSeen = i < flagEnd || kind switch
            {
                UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator => false,
                UnicodeCategory.Format => IsJoiner(runes[i]) && i > 0 && i < runes.Length - 1 && IsJoined(runes[i - 1]) && IsJoined(runes[i + 1]),
                // Unicode has reserved these for invisible characters, so fonts hide them.
                UnicodeCategory.OtherNotAssigned => runes[i].Value is not (0x2065 or (>= 0xFFF0 and <= 0xFFF8) or (>= 0xE0000 and <= 0xE0FFF)),
                _ => !runes[i].IsBmp || !Blanks.Contains((char)runes[i].Value),
            };
            hasMoreThanMarks |= isSeen && !Rune.IsWhiteSpace(runes[i])
                && kind is not (UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark);
            if (isSeen)
                visible.Append(runes[i]);
            else if (Rune.IsWhiteSpace(runes[i]) && visible.Length > 0 && visible[^1] != ' ')
                // A line break or a tab between two words becomes a space.
                visible.Append(' ');
        }
        return hasMoreThanMarks ? visible.ToString().Trim() : "";
    }

    /// <summary>The key by which a name is found. Names that only differ in capitals have the same key.</summary>
    public static string Key(string name)
    {
        try
        {
            return name.Normalize(NormalizationForm.FormKC).ToUpperInvariant();
        }
        catch (ArgumentException)
        {
            throw new Refusal(Refusal.InvalidParameters, "The name holds what is no character");
        }
    }

    /// <summary>The name that other players see. A player without a name is called "Driver" with a number.</summary>
    public static string Of(string? name, string player)
    {
        if (Visible(name ?? "").Length > 0)
            return name!;
        uint number = 2166136261;
        foreach (char letter in player)
            number = (number ^ letter) * 16777619;
        return string.Create(CultureInfo.InvariantCulture, $"Driver {1000 + (number % 9000)}");
    }

    /// <summary>Each invisible letter has the number of its ASCII letter, plus 0xE0000. The last one marks the end.</summary>
    private static Rune[] Flag(string country) => [new Rune(0x1F3F4), .. $"{country}\u007F".Select(static letter => new Rune(0xE0000 + letter))];

    /// <summary>Whether this is one of the two invisible characters that are needed in Persian and Indian words and in combined emoji.</summary>
    private static bool IsJoiner(Rune rune) => rune.Value is 0x200C or 0x200D;

    private static bool IsJoined(Rune rune) => rune.Value >= FirstJoined && Rune.GetUnicodeCategory(rune) != UnicodeCategory.Format;
}
