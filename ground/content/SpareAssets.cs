using System;
using System.IO;
using Engine;

/// <summary>The program's own copies of the most important files, used if the installation is damaged.</summary>
public static class SpareAssets
{
    /// <summary>The copy of an asset's text; null if there is none. The asset's name is case-sensitive.</summary>
    public static string? Find(string asset)
    {
        using Stream? stream = typeof(SpareAssets).Assembly.GetManifestResourceStream(asset);
        if (stream == null)
            return null;
        Log.Warn($"[SpareAssets] '{asset}' is missing or damaged; its copy is used. Installing the game again would repair it.");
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
            // A damaged text can cause any exception. The caller only gets it if there is no copy.
            if (Find(asset) is { } copy)
                return read(copy);
            throw;
        }
    }
}
