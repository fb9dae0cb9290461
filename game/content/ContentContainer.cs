using System;
using Engine;

/// <summary>A content table. The class of each table names it and reads its rows.</summary>
public class ContentContainer
{
    private static readonly char[] lineEnds = ['\n', '\r'];

    /// <summary>The table's name, as its file is called.</summary>
    public string contentName = "";

    /// <summary>Whether the table was loaded.</summary>
    public bool init;

    /// <summary>The lines of a table text; empty ones are dropped.</summary>
    public static string[] SplitLines(string? text) => text?.Split(lineEnds, StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>Reads the table, once. Without a usable text it stays as it is, and a later call tries again.</summary>
    public void Load()
    {
        if (init)
            return;
        string[] lines = ContentManager.LoadLines(contentName);
        if (lines.Length == 0)
            return;
        try
        {
            LoadContent(lines[0].Split('\t', StringSplitOptions.RemoveEmptyEntries), lines);
        }
        catch (Exception e)
        {
            // A bad row must not keep the player from the game: the table has what was read before it.
            Log.Error($"Table {contentName}", e);
        }
        init = true;
    }

    /// <summary>Reads the rows.</summary>
    /// <param name="count">The cells of the header.</param>
    /// <param name="lines">All lines, the header first.</param>
    protected virtual void LoadContent(string[] count, string[] lines)
    {
    }
}
