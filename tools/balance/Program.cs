using System;
using System.IO;

namespace Balance;

/// <summary>Writes the economy's data files from its named numbers.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        if (arguments is ["write"])
        {
            EconomyFiles.Write(new Economy(), Path.Combine(Root(), "assets"));
            return 0;
        }
        Console.Error.WriteLine("balance write   makes the economy's data files anew");
        return 1;
    }

    private static string Root()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "PassingLane.slnx")))
                return folder.FullName;
        }
        throw new DirectoryNotFoundException("Run this from within the project's folder.");
    }
}
