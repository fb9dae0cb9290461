/*
 * Reads the language tables and checks them against English, the offered languages, the icons and
 * the fonts. ReadAll creates a Language for each file; its constructor reports faulty lines and
 * keeps the others in the dictionary that the later checks go through. CompareWith, CheckMarkup
 * and CheckLetters therefore don't see a line without text. No check stops at a problem: it adds a
 * message to the given list and goes on.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;
using Quorvi.Localization;

namespace Check;

/// <summary>The texts of one language by their ids, each with its line number in the file.</summary>
internal sealed partial class Language
{
    private const string Prefix = "langres-";

    /// <summary>
    /// The path from the root. It begins each message, and IsOf compares its end with the id of an
    /// offered language.
    /// </summary>
    private readonly string name;
    private readonly Dictionary<string, (int Line, string Text)> texts = [];

    private Language(string file, List<string> problems)
    {
        name = "assets/languages/" + Path.GetFileName(file);
        string[] lines = File.ReadAllLines(file);
        // ReadAllLines gives the same lines with or without a final line break, so only the raw
        // text can show whether it is there.
        if (!File.ReadAllText(file).EndsWith('\n'))
            problems.Add($"{name}: the last line has no end, so the game takes the table for damaged");
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length == 0 || lines[i][0] == '#')
                continue;
            string[] cells = lines[i].Split('\t');
            // A line without text isn't stored, so CompareWith may report its id as missing as
            // well. Of two lines with the same id, the first one counts.
            if (cells.Length < 2 || cells[1].Length == 0)
                problems.Add($"{name}:{i + 1}: {cells[0]} has no text");
            else if (!texts.TryAdd(cells[0], (i + 1, cells[1])))
                problems.Add($"{name}:{i + 1}: {cells[0]} was there before");
        }
    }

    /// <summary>All languages, English first: the others are compared with it.</summary>
    public static List<Language> ReadAll(Repository files, List<string> problems)
    {
        var all = new List<Language>();
        // English goes to index 0, wherever it comes in the folder's order; the others are added
        // at the end.
        foreach (string file in Directory.GetFiles(files.Languages, Prefix + "*.tsv"))
            all.Insert(file.EndsWith(Prefix + "en.tsv", StringComparison.Ordinal) ? 0 : all.Count, new Language(file, problems));
        return all;
    }

    /// <summary>Checks that the settings offer each language that has a table, and no other.</summary>
    public static void CheckOffer(Repository files, List<Language> tables, List<string> problems)
    {
        const string Settings = "assets/languages/localizationsettings.json";
        List<LocalizationSettings.Language> offered;
        try
        {
            offered = JsonSerializer.Deserialize(File.ReadAllText(Path.Combine(files.Root, Settings)), LocalizationSettingsJson.Default.LocalizationSettings)!.Languages;
        }
        catch (JsonException)
        {
            // If the file isn't valid JSON, Documents has reported it already.
            return;
        }
        foreach (LocalizationSettings.Language language in offered)
        {
            // This loop finds languages without a table, the next one finds tables without a
            // language.
            if (!tables.Exists(table => table.IsOf(language)))
                problems.Add($"{Settings}: {language.Id} has no table {Prefix}{language.ResourceId}.tsv");
        }
        foreach (Language table in tables)
        {
            if (!offered.Exists(table.IsOf))
                problems.Add($"{table.name}: no language in {Settings} uses it");
        }
    }

    public static string Missing(string id) => $"there is no text {id}; it belongs into every assets/languages/{Prefix}*.tsv";

    public bool Has(string id) => texts.ContainsKey(id);

    /// <summary>Checks that the ids are the same as in English, and that each text holds the same values as often, in any order.</summary>
    public void CompareWith(Language english, List<string> problems)
    {
        foreach ((string id, (int line, string text)) in english.texts)
        {
            if (!texts.TryGetValue(id, out (int Line, string Text) own))
                problems.Add($"{name}: {id} is missing");
            else if (Places(own.Text) != Places(text))
                problems.Add($"{name}:{own.Line}: {id} holds {Places(own.Text)}, English (line {line}) holds {Places(text)}");
        }
        // The loop above can't find ids that only this language has, so go through its own ids,
        // too.
        foreach ((string id, (int line, _)) in texts)
        {
            if (!english.Has(id))
                problems.Add($"{name}:{line}: {id} is not in English");
        }
    }

    /// <summary>Checks that each icon exists and that each tag is closed.</summary>
    public void CheckMarkup(List<string> problems)
    {
        foreach ((string id, (int line, string text)) in texts)
        {
            foreach (Match icon in Icon().Matches(text))
            {
                if (!Icons.Has(icon.Groups[1].Value))
                    problems.Add($"{name}:{line}: {id} shows the icon '{icon.Groups[1].Value}', which is not in assets/icons");
            }
            foreach (string tag in (string[])["color", "size", "b", "s"])
            {
                // The sign after the name, either = or a closing bracket, keeps the tag "s" from
                // matching the start of "size". Only the counts are compared, not the order of the
                // tags.
                if (Regex.Count(text, $"<{tag}[=>]") != Regex.Count(text, $"</{tag}>"))
                    problems.Add($"{name}:{line}: {id} does not end each <{tag}> with a </{tag}>");
            }
        }
    }

    public void CheckLetters(Fonts fonts, List<string> problems)
    {
        foreach ((string id, (int line, string text)) in texts)
        {
            // Runes instead of chars, because an emoji can take two chars, and neither half has a
            // glyph of its own.
            foreach (Rune letter in text.EnumerateRunes())
            {
                if (!fonts.Have(letter))
                    problems.Add($"{name}:{line}: {id} holds '{letter}' (U+{letter.Value:X4}), which no font has");
            }
        }
    }

    /// <summary>
    /// With the slash and the prefix in front, the whole file name has to match, not just its end.
    /// </summary>
    private bool IsOf(LocalizationSettings.Language language) => name.EndsWith($"/{Prefix}{language.ResourceId}.tsv", StringComparison.Ordinal);

    /// <summary>
    /// Sorting makes the order irrelevant, while repeated values stay: "{1} of {0}" and "{0} of
    /// {1}" both give "{0} {1}", but "{0} {0}" differs from "{0}".
    /// </summary>
    private static string Places(string text)
    {
        string[] places = [.. Place().Matches(text).Select(static place => place.Value).Order(StringComparer.Ordinal)];
        return places.Length == 0 ? "no value" : string.Join(' ', places);
    }

    [GeneratedRegex("<icon=([^>]*)>")]
    private static partial Regex Icon();

    /// <summary>
    /// What follows the number in the braces belongs to the match, so {0:N0} and {0} count as
    /// different values.
    /// </summary>
    [GeneratedRegex(@"\{\d+[^}]*\}|<sprite=\d+>")]
    private static partial Regex Place();
}
