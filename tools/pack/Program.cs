using System;
using System.IO;
using Engine;

namespace Pack;

/// <summary>pack FROM TO: turns the designers' tables in one folder into the stored form that the game loads from the other.</summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        if (args is not [var from, var to])
        {
            Console.Error.WriteLine("pack FROM TO");
            return 2;
        }
        try
        {
            Console.WriteLine($"{Pack(from, to)} tables packed");
            return 0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or InvalidOperationException)
        {
            // In the form that a build shows as an error of its own.
            Console.Error.WriteLine($"pack : error PACK1: {e.Message}");
            return 1;
        }
    }

    private static int Pack(string from, string to)
    {
        if (Directory.Exists(to))
            Directory.Delete(to, recursive: true);
        Directory.CreateDirectory(to);
        var tables = new PackedTables(to);
        foreach (string file in Directory.GetFiles(from, "*.tsv"))
            tables.Pack(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        // Last: the build takes this file as the sign that all others are there.
        tables.SaveList();
        return tables.Count;
    }
}
