/*
 * Searches the game's code line by line for saved fields with a literal key, and remembers where
 * each key came first.
 */
using System.Collections.Generic;
using System.IO;
using System.Text.RegularExpressions;

namespace Check;

/// <summary>Finds saved fields with the same key: one would overwrite the other. Keys that are constants aren't checked.</summary>
internal static partial class SavedKeys
{
    public static void Check(Repository files, List<string> problems)
    {
        // Maps a key to its first place. TryAdd keeps that entry, so a third field is also
        // reported against the first.
        var owners = new Dictionary<string, string>();
        foreach (string source in files.Code)
        {
            string[] lines = File.ReadAllLines(source);
            for (int i = 0; i < lines.Length; i++)
            {
                string place = $"{files.Name(source)}:{i + 1}";
                if (Key().Match(lines[i]) is { Success: true } field && !owners.TryAdd(field.Groups[1].Value, place))
                    problems.Add($"{place}: '{field.Groups[1].Value}' is the key of {owners[field.Groups[1].Value]}, too");
            }
        }
    }

    /// <summary>
    /// Type, "new" and key have to stand on one line, with a comma after the key.
    /// </summary>
    [GeneratedRegex("""Saved<.*\bnew(?: Saved<.*>)?\("([^"]+)",""")]
    private static partial Regex Key();
}
