using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

namespace Quorvi.Localization;

/// <summary>Gives every text of the game in the player's language, by id.</summary>
public static partial class LocalizationManager
{
    public const string ForcedPrefsKey = "ForcedEn";
    public const string DefaultLangId = "en";
    public const string DefaultLangResourceName = "main";
    public const string TranslationsPath = "Languages";
    public const string SettingsPath = "LocalizationSettings";
    public const string LangResourceNamePrefix = "langres-";

    /// <summary>Shown for an id that the current language has no text for.</summary>
    public const string NoStringPlaceholder = "#ARGH";

    /// <summary>Shown for a text whose placeholders, such as {0}, don't fit its arguments.</summary>
    public const string InvalidFormatPlaceholder = "#FOARGH";

    private static readonly Dictionary<string, LocalizedText> localizedStrings = [];
    private static readonly Dictionary<string, LocalizedText> engLocalizedStrings = [];
    private static readonly HashSet<string> toldFaults = [];
    private static string currentLangId = DefaultLangId;
    private static LocalizationSettings? settings;
    private static LanguageResource? langResource;
    private static LanguageResource? engLangResource;
    private static bool forceEnglish = true;
    private static bool started;

    /// <summary>The result of loading a language's table.</summary>
    public enum LanguageLoadResult
    {
        None = 0,
        StayedSame = 1,
        LoadedNew = 2,
        Error = 3,
    }

    public static string CurrentLangId
    {
        get
        {
            Start();
            return currentLangId;
        }
    }

    /// <summary>The id of the device's language; "en" if the language is unknown. The game may have no texts for this id.</summary>
    public static string SystemLangId => LocalizationUtils.GetSystemLanguageId(DefaultLangId);

    /// <summary>Whether the player wants English, although the device speaks another language.</summary>
    public static bool ForceEnglish
    {
        get
        {
            Start();
            return forceEnglish;
        }

        set
        {
            Start();
            if (value == forceEnglish)
                return;
            forceEnglish = value;
            ChooseLanguage();
            SaveForceEnglish();
        }
    }

    public static bool Has(string id)
    {
        Start();
        return localizedStrings.ContainsKey(id);
    }

    /// <summary>The entry of the current language. If <paramref name="forceEnglish"/> is true, the English entry comes first.</summary>
    public static LocalizedText? Get(string id, bool forceEnglish = false)
    {
        Start();
        if (forceEnglish && engLocalizedStrings.TryGetValue(id, out LocalizedText? english))
            return english;
        return localizedStrings.GetValueOrDefault(id);
    }

    public static bool HasText(string id) => Get(id) != null;

    public static string GetText(string id) => GetText(id, false);

    public static string GetText(string id, bool forceEnglish) => Get(id, forceEnglish)?.Text ?? Missing(id);

    /// <summary>The text, with the arguments in place of {0}, {1} ...</summary>
    public static string GetText(string id, params string[] args) => Get(id) is { } entry ? Format(entry, args) : Missing(id);

    /// <summary>Changes the language; one that the game does not speak becomes English.</summary>
    public static void SwitchTo(string langId)
    {
        Start();
        if (settings == null)
            return;
        if (!settings.HasLanguage(langId))
        {
            if (!settings.HasLanguage(DefaultLangId))
                return;
            langId = DefaultLangId;
        }
        // Without a table there would be nothing to read on any screen.
        if (LoadLanguage(langId) == LanguageLoadResult.Error && langId != DefaultLangId && localizedStrings.Count == 0)
            LoadLanguage(DefaultLangId);
        SaveForceEnglish();
    }

    public static bool HasLanguage(string langId)
    {
        Start();
        return settings?.HasLanguage(langId) ?? false;
    }

    public static IReadOnlyList<string> GetAllDefinedLanguages()
    {
        Start();
        return settings?.AllDefinedLanguages ?? [];
    }

    /// <summary>Lets every label on the screens show its text again, after a change of the language.</summary>
    public static void RefreshLabels()
    {
        foreach (IFontLabel label in LocalizationUtils.GetAllSceneFontLabels())
            label.Refresh();
    }

    internal static string Format(LocalizedText entry, string[] args)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, entry.Text, args);
        }
        catch (FormatException)
        {
            TellOnce($"The text '{entry.Id}' has places for more than the {args.Length} values that it got.");
            return InvalidFormatPlaceholder;
        }
    }

    internal static string Missing(string id)
    {
        TellOnce($"There is no text '{id}' in {currentLangId}.");
        return NoStringPlaceholder;
    }

    /// <summary>Logs each fault only once, because screens ask for their texts again and again.</summary>
    private static void TellOnce(string fault)
    {
        if (toldFaults.Add(fault))
            Log.Error(fault);
    }

    /// <summary>Runs only once, even after an error. Otherwise, each text would cause the same error again.</summary>
    private static void Start()
    {
        if (started)
            return;
        started = true;
        try
        {
            settings = LocalizationSettings.Load($"{TranslationsPath}/{SettingsPath}");
            if (settings == null)
            {
                Log.Error($"[LocalizationManager] '{SettingsPath}' is missing: there are no texts.");
                return;
            }
            MakeKeepers(settings);
            forceEnglish = Settings.GetInt(ForcedPrefsKey) == 1;
            ChooseLanguage();
        }
        catch (Exception e)
        {
            Log.Error("[LocalizationManager] The start stopped half-way", e);
        }
    }

    private static void ChooseLanguage() => SwitchTo(forceEnglish ? DefaultLangId : SystemLangId);

    private static void SaveForceEnglish()
    {
        Settings.SetInt(ForcedPrefsKey, forceEnglish ? 1 : 0);
        Settings.Flush();
    }

    private static LanguageLoadResult LoadLanguage(string langId)
    {
        string resource = settings!.GetLanguageResourceName(langId) is { Length: > 0 } name ? name : DefaultLangResourceName;
        string assetName = LangResourceNamePrefix + resource;
        currentLangId = langId;
        bool same = langResource?.Name == assetName;
        if (!LoadTables(assetName))
        {
            langResource = null;
            CurrentFont = null;
            return LanguageLoadResult.Error;
        }
        if (same)
            return LanguageLoadResult.StayedSame;
        LoadFonts(settings, langResource!);
        return LanguageLoadResult.LoadedNew;
    }

    /// <summary>False when the language has no table; the texts then stay as they were.</summary>
    private static bool LoadTables(string assetName)
    {
        if (engLangResource == null)
        {
            engLangResource = LanguageResource.Load(TranslationsPath, LangResourceNamePrefix + DefaultLangId);
            Fill(engLocalizedStrings, engLangResource);
        }
        LanguageResource? table = assetName == engLangResource?.Name ? engLangResource : LanguageResource.Load(TranslationsPath, assetName);
        if (table == null)
        {
            Log.Error($"[LocalizationManager] The table '{assetName}' is missing or empty.");
            return false;
        }
        langResource = table;
        Fill(localizedStrings, table);
        return true;
    }

    private static void Fill(Dictionary<string, LocalizedText> map, LanguageResource? table)
    {
        if (table == null)
            return;
        map.Clear();
        foreach (LocalizedText text in table.LocalizedStrings)
            map[text.Id] = text;
    }
}
