using System;
using System.Collections.Generic;
using System.IO;

namespace Check;

/// <summary>Where the sources of the content are: their names and lines are what a designer can mend.</summary>
internal sealed class Repository(string root)
{
    public string Tables => Path.Combine(root, "assets/tables");

    public string Languages => Path.Combine(root, "assets/languages");

    public string Fonts => Path.Combine(root, "assets/fonts");

    public string Code => Path.Combine(root, "game");

    public static Repository Find()
    {
        for (string? at = AppContext.BaseDirectory; at != null; at = Path.GetDirectoryName(at))
        {
            if (File.Exists(Path.Combine(at, "PassingLane.slnx")))
                return new Repository(at);
        }
        throw new DirectoryNotFoundException("Run this from a build inside the repository.");
    }

    /// <summary>The content tables and the larger ones that are read as they stand.</summary>
    public List<Table> ReadTables()
    {
        var tables = new List<Table>();
        foreach (string folder in (string[])["assets/tables", "assets/ScriptableObjects"])
        {
            string[] files = Directory.GetFiles(Path.Combine(root, folder), "*.tsv");
            Array.Sort(files, StringComparer.Ordinal);
            foreach (string file in files)
                tables.Add(new Table($"{folder}/{Path.GetFileName(file)}", File.ReadAllLines(file)));
        }
        return tables;
    }
}
