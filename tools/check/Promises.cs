using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;

namespace Check;

/// <summary>Holds the tables to what "promises.txt" beside them says: ids that name rows, levels without gaps, texts that exist.</summary>
internal static class Promises
{
    private const string FileName = "promises.txt";

    public static void Check(Repository files, List<Table> tables, Language english, List<string> problems)
    {
        string[] lines = File.ReadAllLines(Path.Combine(files.Tables, FileName));
        // What a table looks like must be known before its columns are.
        foreach (string line in lines)
        {
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, "has", var count, "title", "lines"] && Find(tables, name) is { } table)
                table.TitleLines = int.Parse(count, CultureInfo.InvariantCulture);
        }
        foreach (Table table in tables)
            table.CheckWidths(problems);
        for (int i = 0; i < lines.Length; i++)
        {
            string? fault = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
            {
                [] => null,
                [var mark, ..] when mark[0] == '#' => null,
                [var name, "has", _, "title", "lines"] => Find(tables, name) == null ? $"there is no table {name}" : null,
                [var column, "counts", "from", var first] => Counts(tables, column, int.Parse(first, CultureInfo.InvariantCulture), problems),
                [var column, "names", var other] => Names(tables, column, other, problems),
                [var column, "has", "text", var pattern] => HasText(tables, column, pattern, english, problems),
                _ => "this promise has no known form",
            };
            if (fault != null)
                problems.Add($"assets/tables/{FileName}:{i + 1}: {fault}");
        }
    }

    private static string? Counts(List<Table> tables, string column, int first, List<string> problems)
    {
        if (Column(tables, column) is not { } cells)
            return NoColumn(column);
        int next = first;
        foreach ((string place, string text) in cells)
        {
            if (text != next.ToString(CultureInfo.InvariantCulture))
                problems.Add($"{place}: {column} is {text}, and {next} is due");
            next++;
        }
        return null;
    }

    private static string? Names(List<Table> tables, string column, string other, List<string> problems)
    {
        if (Column(tables, column) is not { } cells)
            return NoColumn(column);
        if (Column(tables, other) is not { } targets)
            return NoColumn(other);
        var known = new HashSet<string>();
        foreach ((_, string text) in targets)
            known.Add(text);
        foreach ((string place, string text) in cells)
        {
            foreach (string id in text.Split(';'))
            {
                if (!known.Contains(id))
                    problems.Add($"{place}: {column} names {id}, which is no {other}");
            }
        }
        return null;
    }

    private static string? HasText(List<Table> tables, string column, string pattern, Language english, List<string> problems)
    {
        if (Column(tables, column) is not { } cells)
            return NoColumn(column);
        foreach ((string place, string text) in cells)
        {
            string id = pattern.Replace("{}", text, StringComparison.Ordinal);
            if (!english.Has(id))
                problems.Add($"{place}: there is no text {id}");
        }
        return null;
    }

    private static IEnumerable<(string Place, string Text)>? Column(List<Table> tables, string column) =>
        column.Split('.', 2) is [var table, var title] ? Find(tables, table)?.Column(title) : null;

    private static Table? Find(List<Table> tables, string name) => tables.Find(table => table.Name == name);

    private static string NoColumn(string column) => $"there is no column {column}";
}
