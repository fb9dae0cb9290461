using System;
using System.Collections.Generic;
using System.IO;
using SkiaSharp;

namespace Engine;

/// <summary>The fonts of the player's system. Skia doesn't find them on Linux, so there this class searches the usual folders, once.</summary>
internal static class SystemFonts
{
    /// <summary>The fonts that were found in folders. Empty if Skia finds the system's fonts itself.</summary>
    internal static List<SKFont> Found
    {
        get => field ??= OperatingSystem.IsLinux() ? Search(Folders()) : [];
        set;
    }

    /// <summary>The names of all fonts of the system.</summary>
    public static IReadOnlyList<string> Families => Found.Count > 0 ? Found.ConvertAll(f => f.Typeface.FamilyName) : SKFontManager.Default.GetFontFamilies();

    public static SKTypeface? With(int codepoint) => Found.Find(f => f.ContainsGlyph(codepoint))?.Typeface ?? SKFontManager.Default.MatchCharacter(codepoint);

    public static SKTypeface? Named(string family) => Found.Find(f => f.Typeface.FamilyName == family)?.Typeface ?? SKFontManager.Default.MatchFamily(family);

    /// <summary>All fonts below some folders, upright ones first.</summary>
    internal static List<SKFont> Search(IEnumerable<string> folders)
    {
        var all = new List<SKFont>();
        var everything = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        foreach (string folder in folders)
        {
            if (!Directory.Exists(folder))
                continue;
            foreach (string file in Directory.EnumerateFiles(folder, "*.?t?", everything))
            {
                if (Path.GetExtension(file) is ".ttf" or ".otf" or ".ttc" && SKTypeface.FromFile(file) is { } typeface)
                    all.Insert(typeface.IsItalic ? all.Count : 0, new SKFont(typeface));
            }
        }
        return all;
    }

    private static IEnumerable<string> Folders()
    {
        yield return "/usr/share/fonts";
        yield return "/usr/local/share/fonts";
        yield return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts");
        yield return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".fonts");
    }
}
