using System;
using System.IO;

namespace Pack;

/// <summary>pack FROM TO: turns the designers' tables in one folder into the stored form that the game loads from the other.</summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        if (args.Length != 2)
        {
            Console.Error.WriteLine("pack FROM TO");
            return 2;
        }
        try
        {
            int count = TablePacker.Pack(args[0], args[1]);
            Console.WriteLine($"{count} tables packed");
            return 0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException or InvalidOperationException)
        {
            // In the form that a build shows as an error of its own.
            Console.Error.WriteLine($"pack : error PACK1: {e.Message}");
            return 1;
        }
    }
}
