using System.Globalization;
using System.Text;

namespace Backend;

/// <summary>What players may call themselves: 3 to 25 characters, each name once, whatever its capitals.</summary>
internal static class Names
{
    public static string Checked(string name)
    {
        name = name.Trim();
        if (new StringInfo(name).LengthInTextElements < 3 || name.Length > 25)
            throw new Refusal(Refusal.NameNotAvailable, "A name has 3 to 25 characters");
        foreach (Rune rune in name.EnumerateRunes())
        {
            if (Rune.GetUnicodeCategory(rune) is UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator)
                throw new Refusal(Refusal.NameNotAvailable, "The name holds a character that nobody can see");
        }
        return name;
    }

    public static string Key(string name) => name.Normalize(NormalizationForm.FormKC).ToUpperInvariant();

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
}
