using System;
using System.IO;
using Engine;

namespace Pack;

/// <summary>Packs tables or bundles from the folder in which designers edit them. The build adds the packed files to the game.</summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        if (args is not [("tables" or "bundles") and var what, var from, var to])
        {
            Console.Error.WriteLine("pack tables FROM TO, or pack bundles FROM TO");
            return 2;
        }
        try
        {
            Directory.CreateDirectory(to);
            int count = what == "bundles" ? BundlePacker.Pack(from, to) : PackTables(from, to);
            Console.WriteLine($"{count} {what} packed");
            return 0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or InvalidOperationException)
        {
            // A line of this form is shown by the build as an error.
            Console.Error.WriteLine($"pack : error PACK1: {e.Message}");
            return 1;
        }
    }

    private static int PackTables(string from, string to)
    {
        var tables = new PackedTables(to);
        foreach (string file in Directory.GetFiles(from, "*.tsv"))
            tables.Pack(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        // Written last: if this file exists, the build takes all others as finished.
        tables.SaveList();
        return tables.Count;
    }
}
