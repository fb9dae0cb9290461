using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvi.Localization;

/// <summary>Which languages the game offers, and where the fonts of its labels come from.</summary>
public sealed class LocalizationSettings
{
    private static readonly string[] usualFonts = ["Roboto", "SF", "Arial"];

    private readonly List<string> allDefinedLanguages = [];

    /// <summary>The languages with a complete table of texts. A missing text isn't taken from another language.</summary>
    public List<Language> Languages { get; set; } = [];

    /// <summary>Files in assets/fonts that a language may choose as the font of its plain labels.</summary>
    public string[] Fonts { get; set; } = [];

    /// <summary>Fonts that a language may ask for and that the player's system may have.</summary>
    public OSFontDefinition[] OsFonts { get; set; } = [];

    /// <summary>Where font keepers find their fonts. A font keeper holds the font for one kind of labels.</summary>
    public CustomFontLocator[] CustomFonts { get; set; } = [];

    /// <summary>Class names of the font keepers to make at the start.</summary>
    public string[] CustomKeepers { get; set; } = [];

    [JsonIgnore]
    public IReadOnlyList<string> AllDefinedLanguages
    {
        get
        {
            if (allDefinedLanguages.Count != Languages.Count)
            {
                allDefinedLanguages.Clear();
                foreach (Language language in Languages)
                    allDefinedLanguages.Add(language.Id);
            }
            return allDefinedLanguages;
        }
    }

    /// <summary>Reads the settings. If their file is missing or damaged, reads its copy inside the program.</summary>
    public static LocalizationSettings? Load(string name)
    {
        string path = name.ToLowerInvariant() + ".json";
        return SpareAssets.Read(path, static text => JsonSerializer.Deserialize(text, LocalizationSettingsJson.Default.LocalizationSettings));
    }

    public bool HasLanguage(string langId) => GetLanguage(langId) != null;

    public Language? GetLanguage(string langId) => Languages.Find(l => string.Equals(l.Id, langId, StringComparison.Ordinal));

    public string? GetLanguageResourceName(string langId) => GetLanguage(langId)?.ResourceId;

    /// <summary>The installed font that matches a name, or else one that most systems have; null if neither is installed.</summary>
    public string? FindInstalledFont(string name, IReadOnlyList<string> installed)
    {
        OSFontLocator[] locators = Array.Find(OsFonts, f => f.Name == name)?.Locators ?? [];
        foreach (OSFontLocator locator in locators)
        {
            foreach (string font in installed)
            {
                if (Array.TrueForAll(locator.RequiredNameParts, part => font.Contains(part, StringComparison.Ordinal)))
                    return font;
            }
        }
        return Array.Find(usualFonts, installed.Contains);
    }

    /// <summary>An offered language; two ids may share one table.</summary>
    public sealed record Language(string Id, string ResourceId);

    /// <summary>The file from which a font keeper loads a font.</summary>
    public sealed record CustomFontLocator(string KeeperName, string FontName, string FontPath);

    /// <summary>How to find a font among those of the system: the first locator that matches an installed font wins.</summary>
    public sealed record OSFontDefinition(string Name, OSFontLocator[] Locators);

    /// <summary>A font whose name holds all of these parts.</summary>
    public sealed record OSFontLocator(string DebugName, string[] RequiredNameParts);
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, ReadCommentHandling = JsonCommentHandling.Skip)]
[JsonSerializable(typeof(LocalizationSettings))]
internal sealed partial class LocalizationSettingsJson : JsonSerializerContext;
