using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using Engine;

namespace Quorvi.Localization;

/// <summary>The texts of one language and the names of their fonts, read from its table.</summary>
public sealed class LanguageResource
{
    private const string FontMark = "@font";

    private readonly List<CustomFontName> customFontNames = [];
    private readonly List<LocalizedText> localizedStrings = [];

    private LanguageResource(string name) => Name = name;

    /// <summary>The table's name: "langres-" followed by the language's resource id.</summary>
    public string Name { get; }

    /// <summary>The font of the plain labels.</summary>
    public string FontName { get; private set; } = "";

    /// <summary>The fonts of the other kinds of labels.</summary>
    public IReadOnlyList<CustomFontName> CustomFontNames => customFontNames;

    public IReadOnlyList<LocalizedText> LocalizedStrings => localizedStrings;

    /// <summary>Reads a table; null if it is unusable. The program contains a spare copy of the English table.</summary>
    public static LanguageResource? Load(string folder, string name)
    {
        // The file names are in lower case, and some file systems distinguish "En" from "en".
        string path = $"{folder}/{name}.tsv".ToLowerInvariant();
        string? text = Assets.Exists(path) ? Assets.Text(path) : null;
        // A table that doesn't end with a line break was cut off, and has lost texts.
        if (text?.EndsWith('\n') != true)
            text = SpareAssets.Find(path);
        return text != null && Parse(name, text) is { localizedStrings.Count: > 0 } table ? table : null;
    }

    /// <summary>Reads a table in the format that assets/languages/README.md describes. Unreadable lines are left out.</summary>
    public static LanguageResource Parse(string name, string content)
    {
        var table = new LanguageResource(name);
        using var lines = new StringReader(content);
        while (lines.ReadLine() is { } line)
        {
            if (line.Length == 0 || line[0] == '#')
                continue;
            string[] cells = line.Split('\t');
            if (cells.Length < 2 || cells[0].Length == 0)
                Log.Warn($"[LocalizationManager] A line of '{name}' is no text: {line}");
            else if (cells[0] == FontMark)
                table.AddFont(cells);
            else
                table.localizedStrings.Add(new LocalizedText(cells[0], cells[1].Replace("\\n", "\n", StringComparison.Ordinal), SizeMod(cells)));
        }
        return table;
    }

    private static float SizeMod(string[] cells) =>
        cells.Length > 2 && float.TryParse(cells[2], NumberStyles.Float, CultureInfo.InvariantCulture, out float mod) && mod is > 0f and <= 4f ? mod : 1f;

    private void AddFont(string[] cells)
    {
        if (cells.Length > 2)
            customFontNames.Add(new CustomFontName(cells[1], cells[2]));
        else
            FontName = cells[1];
    }

    /// <summary>The font for one kind of labels, and the name of the font keeper that holds it.</summary>
    public sealed record CustomFontName(string KeeperName, string FontName);
}
