using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.Localization;

/// <summary>Finds the device's language, and the labels in all scenes.</summary>
public static class LocalizationUtils
{
    private static Dictionary<string, string>? languageIds;

    /// <summary>The game's id for each language of the system. Some differ from the standard, such as "dk" for "da".</summary>
    private static Dictionary<string, string> LanguageIds => languageIds ??= new Dictionary<string, string>
    {
        ["en"] = "en", ["pl"] = "pl", ["de"] = "de", ["da"] = "dk", ["es"] = "es", ["fr"] = "fr", ["hu"] = "hu",
        ["id"] = "id", ["it"] = "it", ["ja"] = "jp", ["ko"] = "ko", ["nl"] = "nl", ["pt"] = "pt", ["ru"] = "ru",
        ["th"] = "th", ["tr"] = "tr", ["zh"] = "zh", ["vi"] = "vi", ["ar"] = "ar", [""] = "xx",
    };

    public static string GetSystemLanguageId(string defaultLanguageId) =>
        LanguageIds.GetValueOrDefault(DeviceLocale.Language, defaultLanguageId);

    public static List<IFontLabel> GetAllSceneFontLabels() => World.All<IFontLabel>();

    public static List<ILocalizedLabel> GetAllSceneLocalizedLabels() => World.All<ILocalizedLabel>();

    /// <summary>The names of an object, its parents and its scene.</summary>
    public static string GetPath(SceneObject? current)
    {
        if (current == null)
            return "null";
        string path = current.Name;
        for (Transform? parent = current.Transform.Parent; parent != null; parent = parent.Parent)
            path = parent.Object.Name + "/" + path;
        return (Life.Alive(current) ? current.Scene.Name : "Invalid scene") + "/" + path;
    }

    /// <summary>Only calls the action. The object isn't used.</summary>
    public static void CallMethodWithPropertySave(object obj, Action action) => action();
}
