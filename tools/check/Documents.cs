using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;

namespace Check;

/// <summary>Checks that all JSON files in assets can be read. A single comma too many makes the whole file unreadable.</summary>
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
                // Leave out the end of the message. It has a line number that counts from 0, but editors count from 1.
                string told = e.Message[..Math.Max(0, e.Message.IndexOf(" LineNumber", StringComparison.Ordinal))];
                problems.Add($"{files.Name(file)}:{e.LineNumber + 1}: {told}");
            }
        }
    }
}
