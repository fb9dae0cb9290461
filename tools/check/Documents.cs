using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;

namespace Check;

/// <summary>The JSON files: one comma too many, and the game does without the whole file.</summary>
internal static class Documents
{
    public static void Check(Repository files, List<string> problems)
    {
        foreach (string file in Directory.GetFiles(Path.Combine(files.Root, "assets"), "*.json", SearchOption.AllDirectories))
        {
            try
            {
                JsonDocument.Parse(File.ReadAllBytes(file)).Dispose();
            }
            catch (JsonException e)
            {
                // The reader counts lines from 0 and says so at the end of its sentence.
                string told = e.Message[..Math.Max(0, e.Message.IndexOf(" LineNumber", StringComparison.Ordinal))];
                problems.Add($"{Path.GetRelativePath(files.Root, file)}:{e.LineNumber + 1}: {told}");
            }
        }
    }
}
