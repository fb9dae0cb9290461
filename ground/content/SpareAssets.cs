using System;
using System.IO;
using Engine;

/// <summary>Copies, inside the program, of the files without which nobody could play: they serve an installation that was damaged.</summary>
public static class SpareAssets
{
    /// <summary>The copy of an asset's text; null for one that has none. Its name counts letter by letter: "iaps" is another table than "IAPS".</summary>
    public static string? Find(string asset)
    {
        using Stream? stream = typeof(SpareAssets).Assembly.GetManifestResourceStream(asset);
        if (stream == null)
            return null;
        Log.Warn($"[SpareAssets] '{asset}' is missing or damaged; its copy serves. Installing the game again would mend it.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    /// <summary>Reads an asset, or its copy if that fails.</summary>
    public static T Read<T>(string asset, Func<string, T> read)
    {
        try
        {
            string text = Assets.Text(asset);
            return text.EndsWith('\n') ? read(text) : throw new FormatException($"'{asset}' was cut off.");
        }
        catch (Exception)
        {
            // Whatever is wrong with a damaged text: only one without a copy is the caller's problem.
            if (Find(asset) is { } copy)
                return read(copy);
            throw;
        }
    }
}
