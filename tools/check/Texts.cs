/*
 * Reports text ids that lack a text, measured against the ids of the English file. First, each
 * language file is compared with that set. Then the sources are read twice: once to collect string
 * constants, and once to find the ids that calls of Localize or GetText ask for.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Text.RegularExpressions;

namespace Check;

/// <summary>Every text id that the code asks for has a text, in each language.</summary>
internal static partial class Texts
{
    private const string english = "langres-en.tsv";

    public static HashSet<string> English(Repository files) => Ids(Path.Combine(files.Languages, english));

    public static void Check(Repository files, List<string> problems)
    {
        HashSet<string> known = English(files);
        // The pattern matches the English file too, which can't lack its own ids.
        foreach (string file in Directory.GetFiles(files.Languages, "langres-*.tsv"))
        {
            HashSet<string> ids = Ids(file);
            foreach (string id in known)
            {
                if (!ids.Contains(id))
                    problems.Add($"assets/languages/{Path.GetFileName(file)}: {id} is missing");
            }
        }

        string[] sources = Directory.GetFiles(files.Code, "*.cs", SearchOption.AllDirectories);
        // Filled from all sources before any call is looked at, since a call may use a constant
        // from a file that comes later. The key is the bare name; if it occurs twice, the last
        // value stays.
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
                foreach (Match call in Call().Matches(lines[i]))
                {
                    foreach (Match part in Part().Matches(call.Groups[1].Value))
                    {
                        // In GetText(open ? "menu_open" : MenuShut), the literal is taken as it
                        // stands and MenuShut is looked up, while a variable like open gives null
                        // and is skipped.
                        string? id = part.Groups[1].Success ? part.Groups[1].Value : constants.GetValueOrDefault(part.Value);
                        if (id != null && !known.Contains(id))
                            problems.Add($"game/{Path.GetRelativePath(files.Code, source)}:{i + 1}: there is no text {id}");
                    }
                }
            }
        }
    }

    private static HashSet<string> Ids(string file)
    {
        var ids = new HashSet<string>();
        foreach (string line in File.ReadLines(file))
        {
            // Split returns at least one part, so a line without a tab is an id as a whole.
            if (line.Length > 0 && line[0] != '#' && line.Split('\t') is [var id, ..])
                ids.Add(id);
        }
        return ids;
    }

    [GeneratedRegex("""const string (\w+) = "([^"]+)";""")]
    private static partial Regex Constant();

    /// <summary>The first argument of a call that looks a text up, unless it is put together at run time.</summary>
    [GeneratedRegex("""\b(?:Localize|GetText)\(([^,()+$]+)[,)]""")]
    private static partial Regex Call();

    /// <summary>A literal, or a name that may be a constant's.</summary>
    [GeneratedRegex("\"([^\"]+)\"|\\b[A-Za-z_]\\w*\\b")]
    private static partial Regex Part();
}
