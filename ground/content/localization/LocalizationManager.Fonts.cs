using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization.Support;

namespace Quorvi.Localization;

/// <summary>The fonts that suit the current language.</summary>
public static partial class LocalizationManager
{
    private static readonly Dictionary<string, CustomFontKeeper> customFontKeepers = [];

    /// <summary>The language's font for labels that use no <see cref="CustomFontKeeper"/>. Null stands for the game's own font.</summary>
    public static Font? CurrentFont { get; private set; }

    public static CustomFontKeeper? GetFontKeeper(string name)
    {
        Start();
        return customFontKeepers.GetValueOrDefault(name);
    }

    public static T? GetFontKeeper<T>(string name)
        where T : CustomFontKeeper => GetFontKeeper(name) as T;

    private static void MakeKeepers(LocalizationSettings from)
    {
        foreach (string className in from.CustomKeepers)
        {
            if (CustomFontKeeper.Create(className) is { } keeper)
                customFontKeepers[keeper.Name] = keeper;
        }
    }

    private static void LoadFonts(LocalizationSettings from, LanguageResource language)
    {
        Font.Language = currentLangId;
        CurrentFont = LoadFont(from, language.FontName);
        foreach (LanguageResource.CustomFontName wanted in language.CustomFontNames)
        {
            if (!customFontKeepers.TryGetValue(wanted.KeeperName, out CustomFontKeeper? keeper))
                continue;
            LocalizationSettings.CustomFontLocator? place = Array.Find(from.CustomFonts, f => f.KeeperName == wanted.KeeperName && f.FontName == wanted.FontName);
            if (place != null)
                keeper.LoadFont(place.FontPath);
        }
    }

    /// <summary>Loads a font from assets/fonts, or else one of the player's system. Null stands for the game's own font.</summary>
    private static Font? LoadFont(LocalizationSettings from, string name)
    {
        if (name.Length == 0)
            return null;
        if (Array.IndexOf(from.Fonts, name) >= 0)
            return Font.Of(name);
        return from.FindInstalledFont(name, Font.Installed) is { } family ? Font.OfSystem(family) : null;
    }
}
