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

    /// <summary>How many lines stand above the first row.</summary>
    protected int titleLines = 1;

    /// <summary>For a table that the remote configuration chooses: the one that comes with the game, should the chosen one not be there.</summary>
    protected string delivered = "";

    /// <summary>The lines of a table text; empty ones are dropped.</summary>
    public static string[] SplitLines(string? text) => text?.Split(lineEnds, StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>Reads the table, once. Without a usable text it stays as it is, and a later call tries again.</summary>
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

    /// <summary>Hands over the rows of a table one by one. One that can't be read is left out and named in the log; the others count.</summary>
    /// <param name="titleLines">How many lines stand above the first row.</param>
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

    /// <summary>A table is read when somebody first asks for it.</summary>
    protected static T Loaded<T>(T table)
        where T : ContentContainer
    {
        table.Load();
        return table;
    }

    /// <summary>Adds a row that is found by its place. One that was left out above it counts as the row before, so that no later one moves.</summary>
    protected static void Place<T>(List<T> rows, int place, T row)
    {
        while (rows.Count < place)
            rows.Add(rows.Count > 0 ? rows[^1] : row);
        rows.Add(row);
    }

    /// <summary>Takes one row. Whatever it throws costs this row only, so it reads all cells before it keeps any.</summary>
    protected virtual void ReadRow(Cells row)
    {
    }

    /// <summary>Takes the table as a whole, for the few that are more than their rows.</summary>
    /// <param name="count">The cells of the header.</param>
    /// <param name="lines">All lines, the header first.</param>
    protected virtual void LoadContent(string[] count, string[] lines) => ReadRows(contentName, lines, ReadRow, titleLines);
}
