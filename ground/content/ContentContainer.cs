using System;
using System.Collections.Generic;
using Engine;

/// <summary>A content table. The class of each table names it and reads its rows.</summary>
public class ContentContainer
{
    private static readonly char[] lineEnds = ['\n', '\r'];

    /// <summary>The table's name, as its file is called.</summary>
    public string contentName = "";

    /// <summary>Whether the table was loaded.</summary>
    public bool init;

    /// <summary>How many lines come before the first row.</summary>
    protected int titleLines = 1;

    /// <summary>The name of the table to use if the remote configuration has chosen a missing table.</summary>
    protected string delivered = "";

    /// <summary>The lines of a table text; empty ones are dropped.</summary>
    public static string[] SplitLines(string? text) => text?.Split(lineEnds, StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>Reads the table once. If there is no usable text, a later call tries again.</summary>
    public void Load()
    {
        if (init)
            return;
        string[] lines = ContentManager.LoadLines(contentName);
        if (lines.Length == 0 && delivered.Length > 0 && delivered != contentName)
        {
            Log.Warn($"There is no table {contentName}; {delivered} takes its place.");
            contentName = delivered;
            lines = ContentManager.LoadLines(contentName);
        }
        if (lines.Length == 0)
            return;
        try
        {
            LoadContent(lines[0].Split('\t', StringSplitOptions.RemoveEmptyEntries), lines);
        }
        catch (Exception e)
        {
            // A bad table must not keep the player from the game.
            Log.Error($"Table {contentName}", e);
        }
        init = true;
    }

    /// <summary>Reads the rows of a table. Rows that can't be read are left out.</summary>
    /// <param name="titleLines">How many lines come before the first row.</param>
    public static void ReadRows(string table, string[] lines, Action<Cells> read, int titleLines = 1)
    {
        for (int i = titleLines; i < lines.Length; i++)
        {
            try
            {
                read(new Cells(table, i + 1, i - titleLines, lines[i].Split('\t')));
            }
            catch (FormatException e)
            {
                Log.Error($"{e.Message}; the row is left out.");
            }
            catch (Exception e)
            {
                Log.Error($"{table}.tsv:{i + 1}: the row is left out", e);
            }
        }
    }

    /// <summary>Loads a table if it isn't loaded yet, and returns it.</summary>
    protected static T Loaded<T>(T table)
        where T : ContentContainer
    {
        table.Load();
        return table;
    }

    /// <summary>Adds a row at its place in the list. If rows before it were left out, a neighbour fills their places.</summary>
    protected static void Place<T>(List<T> rows, int place, T row)
    {
        while (rows.Count < place)
            rows.Add(rows.Count > 0 ? rows[^1] : row);
        rows.Add(row);
    }

    /// <summary>Like <see cref="Place"/>, for prices: the next row fills the places before it, so that nothing gets cheaper.</summary>
    protected static void PlacePrice<T>(List<T> rows, int place, T row)
    {
        while (rows.Count <= place)
            rows.Add(row);
    }

    /// <summary>Reads one row. If this throws, the row is left out. So read all cells before storing any.</summary>
    protected virtual void ReadRow(Cells row)
    {
    }

    /// <summary>Reads the whole table. A table overrides this only if it also needs its header or a second table.</summary>
    /// <param name="count">The cells of the header.</param>
    /// <param name="lines">All lines, the header first.</param>
    protected virtual void LoadContent(string[] count, string[] lines) => ReadRows(contentName, lines, ReadRow, titleLines);
}
