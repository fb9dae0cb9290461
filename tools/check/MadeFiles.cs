using System;
using System.Collections.Generic;
using System.IO;
using Balance;

namespace Check;

/// <summary>Checks that the files made by "tools/balance -- write" weren't edited by hand: the next "write" would overwrite the changes.</summary>
internal static class MadeFiles
{
    public static void Check(Repository files, List<string> problems)
    {
        foreach ((string path, string text) in EconomyFiles.Texts(new Economy()))
        {
            string[] wanted = text.Split('\n');
            string[] found = File.ReadAllText(Path.Combine(files.Root, "assets", path)).Split('\n');
            int line = wanted.AsSpan().CommonPrefixLength(found);
            if (line < Math.Max(wanted.Length, found.Length))
                problems.Add($"assets/{path}:{line + 1}: this file is made from tools/balance/curve; change the numbers there, then: dotnet run -c Release --project tools/balance -- write");
        }
    }
}
