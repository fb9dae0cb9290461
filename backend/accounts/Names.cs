using System;
using System.Globalization;
using System.Text;

namespace Backend;

/// <summary>What players and guilds may be called: 3 to 25 characters that can be seen, each name once, whatever its capitals.</summary>
internal static class Names
{
    public const int Longest = 25;

    /// <summary>Letters by their kind, and yet they show nothing.</summary>
    private const string Blanks = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>The first script that joins its letters, or keeps them apart, by signs of their own.</summary>
    private const int FirstJoined = 0x600;

    public static string Checked(string name)
    {
        name = name.Trim();
        return Fault(name) is { } fault ? throw new Refusal(Refusal.NameNotAvailable, fault) : name;
    }

    /// <summary>Why nobody may be called so; nothing for a good name.</summary>
    public static string? Fault(string name) =>
        new StringInfo(name).LengthInTextElements < 3 || name.Length > Longest ? "A name has 3 to 25 characters"
        : Visible(name) != name ? "The name holds a character that nobody can see"
        : null;

    /// <summary>The text in one line, without what nobody sees: blanks that pass for letters, and signs that turn the direction of all that follows.</summary>
    public static string Visible(string text)
    {
        Rune[] runes = [.. text.EnumerateRunes()];
        StringBuilder visible = new(text.Length);
        for (int i = 0; i < runes.Length; i++)
        {
            bool isSeen = Rune.GetUnicodeCategory(runes[i]) switch
            {
                UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator => false,
                UnicodeCategory.Format => IsJoiner(runes[i]) && i > 0 && i < runes.Length - 1 && IsJoined(runes[i - 1]) && IsJoined(runes[i + 1]),
                _ => !runes[i].IsBmp || !Blanks.Contains((char)runes[i].Value),
            };
            if (isSeen)
                visible.Append(runes[i]);
            else if (Rune.IsWhiteSpace(runes[i]) && visible.Length > 0 && visible[^1] != ' ')
                // It stood between two words.
                visible.Append(' ');
        }
        return visible.ToString().Trim();
    }

    /// <summary>By what a name is found, whatever its capitals.</summary>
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

    /// <summary>What others read of a player who has chosen no name yet.</summary>
    public static string Of(string? name, string player)
    {
        if (!string.IsNullOrEmpty(name))
            return name;
        uint number = 2166136261;
        foreach (char letter in player)
            number = (number ^ letter) * 16777619;
        return string.Create(CultureInfo.InvariantCulture, $"Driver {1000 + (number % 9000)}");
    }

    /// <summary>Persian and Indian words are misspelt without these two, and some pictures are made of several.</summary>
    private static bool IsJoiner(Rune rune) => rune.Value is 0x200C or 0x200D;

    private static bool IsJoined(Rune rune) => rune.Value >= FirstJoined && Rune.GetUnicodeCategory(rune) != UnicodeCategory.Format;
}
