using System;
using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Quorvi.Localization;

/// <summary>Which languages the game offers, and where the fonts of its labels come from.</summary>
public sealed class LocalizationSettings
{
    private readonly List<string> allDefinedLanguages = [];

    /// <summary>The languages that the game has texts for; a look-up never falls back, so one is listed only with its whole table.</summary>
    public List<Language> Languages { get; set; } = [];

    /// <summary>Fonts for plain labels that a language may ask for, by their file in assets/fonts.</summary>
    public string[] Fonts { get; set; } = [];

    /// <summary>Where a keeper finds a font by its name.</summary>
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

    /// <summary>Reads the settings; null when they are missing or damaged.</summary>
    public static LocalizationSettings? Load(string name)
    {
        string path = name.ToLowerInvariant() + ".json";
        if (!Assets.Exists(path))
            return null;
        try
        {
            return JsonSerializer.Deserialize(Assets.Text(path), LocalizationSettingsJson.Default.LocalizationSettings);
        }
        catch (JsonException e)
        {
            Log.Error($"[LocalizationManager] '{path}' can't be read", e);
            return null;
        }
    }

    public bool HasLanguage(string langId) => GetLanguage(langId) != null;

    public Language? GetLanguage(string langId) => Languages.Find(l => string.Equals(l.Id, langId, StringComparison.Ordinal));

    public string? GetLanguageResourceName(string langId) => GetLanguage(langId)?.ResourceId;

    /// <summary>An offered language; two ids may share one table.</summary>
    public sealed record Language(string Id, string ResourceId);

    /// <summary>The file from which a keeper loads a font.</summary>
    public sealed record CustomFontLocator(string KeeperName, string FontName, string FontPath);
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, ReadCommentHandling = JsonCommentHandling.Skip)]
[JsonSerializable(typeof(LocalizationSettings))]
internal sealed partial class LocalizationSettingsJson : JsonSerializerContext;
