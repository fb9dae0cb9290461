using System;
using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>A typeface, and other ones that provide the letters that it lacks.</summary>
public sealed partial class Font
{
    private static Font? normal;
    private static Font? bold;
    private static Setup? setup;
    private static string language = "en";

    private readonly string[] files;
    private readonly string? family;
    private string[] order = [];
    private FontFace?[]? faces;
    private int facesVersion;

    private Font(string name, string[] files, string? family = null)
    {
        Name = name;
        this.files = files;
        this.family = family;
    }

    /// <summary>The game's font for most texts.</summary>
    public static Font Normal => normal ??= Of(Data.Normal);

    /// <summary>The game's heavier font for titles, prices and buttons.</summary>
    public static Font Bold => bold ??= Of(Data.Bold);

    /// <summary>The player's language.</summary>
    public static string Language
    {
        get => language;
        set
        {
            if (language == value)
                return;
            language = value;
            Version++;
        }
    }

    /// <summary>The names of all fonts that the player's system has.</summary>
    public static IReadOnlyList<string> Installed => SystemFonts.Families;

    public string Name { get; }

    /// <summary>Grows when all texts must be laid out again.</summary>
    internal static int Version { get; private set; } = 1;

    internal FontFace Main => At(Faces, 0);

    private static Setup Data => setup ??= JsonSerializer.Deserialize(Assets.Text("fonts/fonts.json"), SetupJson.Default.Setup)
        ?? throw new FormatException("assets/fonts/fonts.json is empty.");

    /// <summary>The typefaces. Each one is null until a text first needs it.</summary>
    private FontFace?[] Faces
    {
        get
        {
            if (faces == null || facesVersion != Version)
            {
                faces = Load();
                facesVersion = Version;
            }
            return faces;
        }
    }

    /// <summary>Reads the fallback fonts in the background, so that no frame has to wait when a player's name needs one.</summary>
    public static void Prepare()
    {
        foreach (string file in Data.Fallback)
            _ = FontFace.Begin(file);
    }

    /// <summary>A font from a file in assets/fonts. The fallback fonts in fonts.json provide the letters that it lacks.</summary>
    public static Font Of(string file) => new(file, [file, .. Data.Fallback]);

    /// <summary>A font of the player's system. The game's own ones provide the letters that it lacks.</summary>
    public static Font OfSystem(string family) => new(family, [Data.Normal, .. Data.Fallback], family);

    /// <summary>The first typeface that has a character, else a typeface of the system, else the main one.</summary>
    internal FontFace For(int codepoint)
    {
        FontFace?[] all = Faces;
        for (int i = 0; i < all.Length; i++)
        {
            FontFace face = At(all, i);
            if (face.Has(codepoint))
                return face;
        }
        // The game's own texts never need this, but players type names in any script.
        return FontFace.OfSystem(codepoint) ?? At(all, 0);
    }

    /// <summary>Whether a typeface belongs to this font. Otherwise the player's system has lent it, for a letter that this font lacks.</summary>
    internal bool Owns(FontFace face) => Array.IndexOf(Faces, face) >= 0;

    private FontFace At(FontFace?[] all, int index) => all[index] ??= FontFace.Of(order[index]);

    private FontFace?[] Load()
    {
        var names = new List<string>(files);
        // Chinese, Japanese and Korean write some characters differently, so the language decides which fallback font comes first.
        if (Data.First.TryGetValue(language, out string? preferred) && names.Remove(preferred))
            names.Insert(1, preferred);
        FontFace? first = family == null ? null : FontFace.OfSystem(family);
        if (first != null)
            names.Insert(0, family!);
        order = names.ToArray();
        var made = new FontFace?[order.Length];
        made[0] = first;
        return made;
    }

    /// <summary>The content of assets/fonts/fonts.json.</summary>
    private sealed record Setup(string Normal, string Bold, string[] Fallback, Dictionary<string, string> First);

    [JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
    [JsonSerializable(typeof(Setup))]
    private sealed partial class SetupJson : JsonSerializerContext;
}
