using System;
using System.Text.RegularExpressions;
using Engine;

/// <summary>Stars out words that nobody wants to read in a name or a chat.</summary>
public static class WordFilter
{
    private static Regex? words;

    public static string Clean(string text) =>
        (words ??= Load()).Replace(text, static found => new string('*', found.Length));

    /// <summary>One word a line; an asterisk at its end also takes everything that begins like it.</summary>
    private static Regex Load()
    {
        string[] lines = Assets.Text("documents/BlockedWords.txt").Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        string pattern = string.Join('|', Array.ConvertAll(lines, static w => Regex.Escape(w).Replace("\\*", "\\w*")));
        return new Regex($@"\b(?:{pattern})\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
    }
}
