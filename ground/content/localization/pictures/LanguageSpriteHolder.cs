using System;
using System.Collections.Generic;
using System.IO;
using Engine;

/// <summary>A picture and its kind.</summary>
public readonly record struct LanguageSprite(LanguageSpriteType type, Picture defaultSprite);

/// <summary>The language-dependent pictures of one language.</summary>
public sealed class LanguageSpriteHolder
{
    private const string Name = "languagespriteholder";

    public readonly List<LanguageSprite> sprites = [];

    /// <summary>Reads the table for a language, or the English table if the language has none.</summary>
    public static LanguageSpriteHolder Load(string langId)
    {
        string own = langId switch
        {
            "en" => Name,
            "ru" => Name + "_ru",
            _ => Name + "_global",
        };
        var holder = new LanguageSpriteHolder();
        using var lines = new StringReader(Assets.Text($"languages/{(Assets.Exists($"languages/{own}.tsv") ? own : Name)}.tsv"));
        while (lines.ReadLine() is { } line)
        {
            if (line.Split('\t') is [var type, var icon])
                holder.sprites.Add(new LanguageSprite(Enum.Parse<LanguageSpriteType>(type), Icons.Get(icon)));
        }
        return holder;
    }

    /// <summary>The first picture of a kind, or none.</summary>
    public Picture? Find(LanguageSpriteType type) => sprites.Find(s => s.type == type).defaultSprite;
}
