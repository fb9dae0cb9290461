using System;
using System.Text.RegularExpressions;
using Engine;

/// <summary>Replaces banned words in names and chats with asterisks.</summary>
public static class WordFilter
{
    private static Regex? words;

    public static string Clean(string text) =>
        (words ??= Load()).Replace(text, static found => new string('*', found.Length));

    /// <summary>Reads the banned words, one from each line. The line "abc*" bans all words that begin with "abc".</summary>
    private static Regex Load()
    {
        string[] lines = Assets.Text("documents/BlockedWords.txt").Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        string pattern = string.Join('|', Array.ConvertAll(lines, static w => Regex.Escape(w).Replace("\\*", "\\w*")));
        return new Regex($@"\b(?:{pattern})\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
    }
}
