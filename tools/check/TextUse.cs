using System.Collections.Generic;
using System.IO;
using System.Text.RegularExpressions;

namespace Check;

/// <summary>Checks that every text id that the code asks for has a text.</summary>
internal static partial class TextUse
{
    public static void Check(Repository files, Language english, List<string> problems)
    {
        string[] sources = [.. files.Code];
        var constants = new Dictionary<string, string>();
        foreach (string source in sources)
        {
            foreach (Match match in Constant().Matches(File.ReadAllText(source)))
                constants[match.Groups[1].Value] = match.Groups[2].Value;
        }
        foreach (string source in sources)
        {
            string[] lines = File.ReadAllLines(source);
            for (int i = 0; i < lines.Length; i++)
            {
                foreach (string id in IdsIn(lines[i], constants))
                {
                    if (!english.Has(id))
                        problems.Add($"{files.Name(source)}:{i + 1}: {Language.Missing(id)}");
                }
            }
        }
    }

    private static IEnumerable<string> IdsIn(string line, Dictionary<string, string> constants)
    {
        foreach (Match call in Call().Matches(line))
        {
            foreach (Match part in Part().Matches(call.Groups[1].Value))
            {
                if (part.Groups[1].Success)
                    yield return part.Groups[1].Value;
                else if (constants.TryGetValue(part.Value, out string? id))
                    yield return id;
            }
        }
    }

    [GeneratedRegex("""const string (\w+) = "([^"]+)";""")]
    private static partial Regex Constant();

    /// <summary>The first argument of a call that looks a text up, unless it is put together at run time.</summary>
    [GeneratedRegex("""\b(?:Localize|GetText)\(([^,()+$]+)[,)]""")]
    private static partial Regex Call();

    /// <summary>A literal, or a name that may be a constant. Members of variables are left out.</summary>
    [GeneratedRegex("\"([^\"]+)\"|(?<!\\b[a-z]\\w*\\.)\\b[A-Za-z_]\\w*\\b")]
    private static partial Regex Part();
}
