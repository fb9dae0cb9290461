using System;
using System.IO;
using Engine;

namespace Pack;

/// <summary>Turns what designers edit in one folder into the stored form that the game loads from the other.</summary>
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
            // In the form that a build shows as an error of its own.
            Console.Error.WriteLine($"pack : error PACK1: {e.Message}");
            return 1;
        }
    }

    private static int PackTables(string from, string to)
    {
        var tables = new PackedTables(to);
        foreach (string file in Directory.GetFiles(from, "*.tsv"))
            tables.Pack(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        // Last: the build takes this file as the sign that all others are there.
        tables.SaveList();
        return tables.Count;
    }
}
