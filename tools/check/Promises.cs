/*
 * Reads promises.txt and tests the table columns that its lines name. The constructor comes first,
 * since it sets TitleLines on the tables, which their columns depend on; Check then goes through
 * the same lines again. For each promise the private Check picks a method by the verb. That method
 * reports a wrong cell at the cell's own place, while a fault in the promise itself is returned as
 * text and reported at its line in promises.txt.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Engine;

namespace Check;

/// <summary>Checks that the tables keep the promises in "promises.txt", such as levels without gaps.</summary>
internal sealed partial class Promises
{
    private const string FileName = "promises.txt";

    private readonly Repository files;
    private readonly List<Table> tables;
    /// <summary>
    /// Holds blank lines and comments, too, so that an index plus 1 is the line number in the file.
    /// </summary>
    private readonly string[] lines;

    /// <summary>Also sets how many title lines each table has, without which its columns can't be found.</summary>
    public Promises(Repository files, List<Table> tables)
    {
        this.files = files;
        this.tables = tables;
        lines = File.ReadAllLines(Path.Combine(files.Tables, FileName));
        foreach (string line in lines)
        {
            // A line that names an unknown table is passed over here, as there is no list of
            // problems yet; Check reports it.
            if (TitleLines().Match(line) is { Success: true } told && Find(told.Groups[1].Value) is { } table)
                table.TitleLines = int.Parse(told.Groups[2].ValueSpan, CultureInfo.InvariantCulture);
        }
    }

    public void Check(List<string> problems)
    {
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length > 0 && lines[i][0] != '#' && Check(lines[i], problems) is { } fault)
                problems.Add($"assets/tables/{FileName}:{i + 1}: {fault}");
        }
    }

    /// <summary>Reports the cells that break a promise. Returns what is wrong with the promise itself, or null.</summary>
    private string? Check(string line, List<string> problems)
    {
        // The constructor has already used this line, so only the table's existence is left to
        // check.
        if (TitleLines().Match(line) is { Success: true } told)
            return Find(told.Groups[1].Value) == null ? $"there is no table {told.Groups[1].Value}" : null;
        if (Promise().Match(line) is not { Success: true } promise)
            return "this promise has no known form";
        string column = promise.Groups[1].Value;
        string other = promise.Groups[3].Value;
        // The message also covers an unknown table, for which Column returns null.
        if (Column(column) is not { } cells)
            return $"there is no column {column}";
        switch (promise.Groups[2].Value)
        {
            case "counts from":
                Count(cells, column, int.Parse(other, CultureInfo.InvariantCulture), problems);
                return null;
            case "is at least":
                NeedAtLeast(cells, column, int.Parse(other, CultureInfo.InvariantCulture), problems);
                return null;
            case "adds up to":
                // "drops.chance adds up to 1" sums the whole column. "drops.chance adds up to 1 by
                // box" takes "box" from position 5 on, reads drops.box as keys, and sums the
                // chances of each box separately. Zip pairs the two columns by position, so both
                // have to list their cells in the same order of rows.
                if (other == "1")
                    AddUp(cells.Select(static cell => (cell, "")), column, problems);
                else if (other.StartsWith("1 by ", StringComparison.Ordinal) && Column(column.Split('.')[0] + "." + other[5..]) is { } keys)
                    AddUp(cells.Zip(keys, (cell, key) => (cell, $" of {other[5..]} {key.Text}")), column, problems);
                else
                    return $"nothing adds up to {other}";
                return null;
            case "has the text":
                NeedTexts(cells, other, problems);
                return null;
            // This case has to stand before the plain "names", which would look for a column
            // called "an icon".
            case "names" when other == "an icon":
                NeedWords(cells, Icons.Has, column, "which is not in assets/icons", problems);
                return null;
            case "names":
                if (Column(other) is not { } targets)
                    return $"there is no column {other}";
                // The target cells are split into words as well, so a cell with several names
                // offers each of them.
                HashSet<string> rows = [.. targets.SelectMany(static target => Table.Words(target.Text))];
                NeedWords(cells, rows.Contains, column, $"which is no {other}", problems);
                return null;
            default:
                // Only "is known in" gets here, because the pattern of Promise lets no other verb
                // through. A verb added to that pattern needs its own case, or it would be taken
                // for a folder to search.
                HashSet<string> words = WordsInCode(Path.Combine(files.Root, other));
                NeedWords(cells, word => words.Contains(word) || IsMeasure(word), column, $"which nothing in {other} knows", problems);
                return null;
        }
    }

    /// <summary>
    /// Counting from 1, the cells 1, 2, 4, 5 give one problem: at 4, where 3 is due. After that 5
    /// is due, and the last cell passes. A cell that is no number moves the count on by one. The
    /// comparison is by text, so "02" isn't 2.
    /// </summary>
    private static void Count(IEnumerable<(string Place, string Text)> cells, string column, int next, List<string> problems)
    {
        foreach ((string place, string text) in cells)
        {
            if (text != next.ToString(CultureInfo.InvariantCulture))
                problems.Add($"{place}: {column} is {text}, and {next} is due");
            // Count on from the number in the table, so that a missing row is reported only once.
            next = 1 + (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : next);
        }
    }

    private static void NeedAtLeast(IEnumerable<(string Place, string Text)> cells, string column, int least, List<string> problems)
    {
        foreach ((string place, string text) in cells)
        {
            // Table.CheckCells reports cells that aren't numbers.
            if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && number < least)
                problems.Add($"{place}: {column} is {text}, and the least is {least}");
        }
    }

    /// <summary>A wrong sum is reported at its last row, since new rows are mostly added there.</summary>
    private static void AddUp(IEnumerable<((string Place, string Text) Cell, string Key)> cells, string column, List<string> problems)
    {
        // Rows with the same key form one group even if others stand between them. Without "by",
        // all keys are empty and the column is one group.
        foreach (IGrouping<string, ((string Place, string Text) Cell, string Key)> group in cells.GroupBy(static cell => cell.Key))
        {
            // A cell that isn't a number adds 0, so the other rows still get their sum.
            double sum = group.Sum(static row => double.TryParse(row.Cell.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : 0.0);
            // Fractions such as 0.1 aren't exact in binary, so a tiny difference has to pass.
            if (Math.Abs(sum - 1.0) > 1e-6)
                problems.Add(FormattableString.Invariant($"{group.Last().Cell.Place}: with this row {column}{group.Key} adds up to {sum:0.####}, and 1 is due"));
        }
    }

    /// <summary>Checks the texts whose ids the game puts together from a cell.</summary>
    private void NeedTexts(IEnumerable<(string Place, string Text)> cells, string pattern, List<string> problems)
    {
        foreach ((string place, string text) in cells)
        {
            foreach (string word in Table.Words(text))
            {
                // The pattern "car_*_name" and the word "3" give the id "car_3_name".
                string id = pattern.Replace("*", word, StringComparison.Ordinal);
                if (!files.TextIds.Contains(id))
                    problems.Add($"{place}: {Language.Missing(id)}");
            }
        }
    }

    private static void NeedWords(IEnumerable<(string Place, string Text)> cells, Predicate<string> isKnown, string column, string fault, List<string> problems)
    {
        foreach ((string place, string text) in cells)
        {
            foreach (string word in Table.Words(text))
            {
                if (!isKnown(word))
                    problems.Add($"{place}: {column} names '{word}', {fault}");
            }
        }
    }

    /// <summary>Whether a word is a number, such as the height in "tall .72".</summary>
    private static bool IsMeasure(string word) => double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    /// <summary>Every word that stands in quotes in the code below a folder.</summary>
    private static HashSet<string> WordsInCode(string folder)
    {
        var words = new HashSet<string>();
        foreach (string source in Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories))
        {
            foreach (Match word in Quoted().Matches(File.ReadAllText(source)))
                words.Add(word.Groups[1].Value);
        }
        return words;
    }

    /// <summary>
    /// Splits at the first dot only, so a title may hold dots itself.
    /// </summary>
    private IEnumerable<(string Place, string Text)>? Column(string column) =>
        column.Split('.', 2) is [var table, var title] ? Find(table)?.Column(title) : null;

    private Table? Find(string name) => tables.Find(table => table.Name == name);

    [GeneratedRegex(@"^(\w+) has (\d+) title lines$")]
    private static partial Regex TitleLines();

    /// <summary>
    /// For "levels.number counts from 1" the groups are "levels.number", "counts from" and "1". The
    /// title is matched as short as possible and may hold spaces; it ends before the first verb
    /// that fits.
    /// </summary>
    [GeneratedRegex(@"^(\w+\..+?) (counts from|is at least|adds up to|names|is known in|has the text) (.+)$")]
    private static partial Regex Promise();

    [GeneratedRegex("\"([^\"]*)\"")]
    private static partial Regex Quoted();
}
