using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Backend;

/// <summary>A table that designers edit: the first line has the column names, and tabs separate the cells.</summary>
internal sealed class Sheet
{
    public Sheet(ServiceSettings settings, string name)
    {
        string[] lines = settings.Files("service/" + name).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Columns = lines[0].TrimEnd('\r').Split('\t');
        Rows = [.. lines.Skip(1).Select(line => line.TrimEnd('\r').Split('\t'))];
        int broken = Rows.FindIndex(row => row.Length != Columns.Length);
        if (broken >= 0)
            throw new InvalidDataException($"{name}: line {broken + 2} has {Rows[broken].Length} cells instead of {Columns.Length}");
    }

    public string[] Columns { get; }

    public List<string[]> Rows { get; }
}
