using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;

namespace Check;

/// <summary>A table as its designer sees it: lines and cells, with the places to name in a message.</summary>
internal sealed class Table
{
    private readonly string file;
    private readonly List<(int Line, string[] Cells)> rows = [];

    public Table(string file, string[] lines)
    {
        this.file = file;
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length > 0)
                rows.Add((i + 1, lines[i].Split('\t')));
        }
    }

    public string Name => Path.GetFileNameWithoutExtension(file);

    /// <summary>How many lines stand above the data; the last of them names the columns.</summary>
    public int TitleLines { get; set; } = 1;

    /// <summary>No empty cell, no number without end, and in each row as many cells as there are titles.</summary>
    public void CheckCells(List<string> problems)
    {
        if (rows.Count == 0)
        {
            problems.Add($"{file}: it is empty");
            return;
        }
        foreach ((int line, string[] cells) in rows)
        {
            for (int i = 0; i < cells.Length; i++)
            {
                // Some readers drop empty cells, and all that follow move one place to the left.
                if (cells[i].Length == 0)
                    problems.Add($"{file}:{line}: cell {i + 1} is empty");
                else if (double.TryParse(cells[i], NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && !double.IsFinite(number))
                    problems.Add($"{file}:{line}: '{cells[i]}' is no finite number");
            }
        }
    }

    public void CheckWidths(List<string> problems)
    {
        for (int i = TitleLines; i < rows.Count; i++)
        {
            if (rows[i].Cells.Length != rows[TitleLines - 1].Cells.Length)
                problems.Add($"{file}:{rows[i].Line}: {rows[i].Cells.Length} cells below {rows[TitleLines - 1].Cells.Length} titles");
        }
    }

    /// <summary>The place and text of each cell of a column; null if no title has this name.</summary>
    public IEnumerable<(string Place, string Text)>? Column(string title)
    {
        int index = rows.Count < TitleLines ? -1 : Array.IndexOf(rows[TitleLines - 1].Cells, title);
        return index < 0 ? null : Cells(index);
    }

    private IEnumerable<(string Place, string Text)> Cells(int index)
    {
        for (int i = TitleLines; i < rows.Count; i++)
        {
            if (index < rows[i].Cells.Length)
                yield return ($"{file}:{rows[i].Line}", rows[i].Cells[index]);
        }
    }
}
