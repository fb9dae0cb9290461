using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;

namespace Check;

/// <summary>A table that designers edit. It keeps the line number of each cell, so that messages can name it.</summary>
internal sealed class Table
{
    /// <summary>The text of a cell without a value.</summary>
    private const string Nothing = "-";

    private readonly string file;
    private readonly bool mayEndEarly;
    private readonly List<(int Line, string[] Cells)> rows = [];

    /// <param name="file">Its path, for messages.</param>
    /// <param name="lines">Its lines. Empty ones, and those that begin with "#", are skipped.</param>
    /// <param name="mayEndEarly">Whether a row may leave its last cells out.</param>
    public Table(string file, string[] lines, bool mayEndEarly)
    {
        this.file = file;
        this.mayEndEarly = mayEndEarly;
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length > 0 && lines[i][0] != '#')
                rows.Add((i + 1, lines[i].Split('\t')));
        }
    }

    public string Name => Path.GetFileNameWithoutExtension(file);

    /// <summary>How many lines stand above the data; the last of them names the columns.</summary>
    public int TitleLines { get; set; } = 1;

    /// <summary>The place and the cells of the first line.</summary>
    public (string Place, string[] Cells) Heading => rows.Count == 0 ? (file, []) : ($"{file}:{rows[0].Line}", rows[0].Cells);

    private string[] Titles => rows[TitleLines - 1].Cells;

    private IEnumerable<(int Line, string[] Cells)> Data => rows.Skip(TitleLines);

    /// <summary>The words of a cell, without the numbers behind them: "oak:6,14 rock:2" has oak and rock.</summary>
    public static IEnumerable<string> Words(string cell)
    {
        foreach (string word in cell.Split([' ', ';'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (word != Nothing)
                yield return word.Split(':')[0];
        }
    }

    /// <summary>Finds empty cells, invalid numbers, and rows with too few or too many cells.</summary>
    public void CheckCells(List<string> problems)
    {
        if (rows.Count < TitleLines)
        {
            problems.Add($"{file}: it is empty");
            return;
        }
        bool[] numeric = [.. Titles.Select((_, column) => HasNumbers(column))];
        foreach ((int line, string[] cells) in Data)
        {
            if (!IsWhole(cells))
            {
                problems.Add($"{file}:{line}: {cells.Length} cells below {Titles.Length} titles; is a tab missing, or one too many?");
                continue;
            }
            for (int i = 0; i < cells.Length; i++)
            {
                if (Fault(cells[i], numeric[i]) is { } fault)
                    problems.Add($"{file}:{line}: {Titles[i]} {fault}");
            }
        }
    }

    /// <summary>The cells of all columns whose title matches; "*" stands for any text. Null if no column matches.</summary>
    public IEnumerable<(string Place, string Text)>? Column(string title)
    {
        int[] columns = rows.Count < TitleLines ? [] : [.. Enumerable.Range(0, Titles.Length).Where(column => IsNamed(Titles[column], title))];
        return columns.Length == 0 ? null : columns.SelectMany(Cells).Select(cell => ($"{file}:{cell.Line}", cell.Text));
    }

    private static bool IsNamed(string title, string name) =>
        name.Split('*') is [var start, var end]
            ? title.StartsWith(start, StringComparison.Ordinal) && title.EndsWith(end, StringComparison.Ordinal)
            : title == name;

    private static string? Fault(string cell, bool isNumber)
    {
        // Not every reader accepts an empty cell.
        if (cell.Length == 0)
            return $"is empty; write 0 or {Nothing}";
        if (!isNumber || cell == Nothing)
            return null;
        double[]? numbers = Numbers(cell);
        if (numbers == null)
            return $"is '{cell}', which is no number; a half is 0.5";
        return cell.Contains(';', StringComparison.Ordinal) && numbers is [var least, var most] && least > most
            ? $"is '{cell}', which runs backwards: the lower number comes first"
            : null;
    }

    /// <summary>One number, or several with semicolons or blanks between them; null for anything else.</summary>
    private static double[]? Numbers(string cell)
    {
        string[] parts = cell.Split([' ', ';']);
        var numbers = new double[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            if (!double.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]) || !double.IsFinite(numbers[i]))
                return null;
        }
        return numbers;
    }

    private bool IsWhole(string[] cells) => cells.Length == Titles.Length || (mayEndEarly && cells.Length < Titles.Length);

    /// <summary>Whether most cells of a column are numbers. The others are then mistakes.</summary>
    private bool HasNumbers(int column)
    {
        int numbers = 0;
        int others = 0;
        foreach ((_, string text) in Cells(column))
        {
            if (text is "" or Nothing)
                continue;
            if (Numbers(text) == null)
                others++;
            else
                numbers++;
        }
        return numbers > others;
    }

    private IEnumerable<(int Line, string Text)> Cells(int column)
    {
        foreach ((int line, string[] cells) in Data)
        {
            if (IsWhole(cells) && column < cells.Length)
                yield return (line, cells[column]);
        }
    }
}

/// <summary>Finds columns for rules that concern several tables.</summary>
internal static class TablesOperations
{
    /// <summary>The place and text of each cell of a column; empty if there is no such table or column.</summary>
    public static (string Place, string Text)[] Column(this List<Table> tables, string table, string title) =>
        [.. tables.Find(found => found.Name == table)?.Column(title) ?? []];
}
