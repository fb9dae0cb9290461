using System;
using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>A typeface with others behind it for the letters that it lacks.</summary>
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

    /// <summary>The heavier one for titles, prices and buttons.</summary>
    public static Font Bold => bold ??= Of(Data.Bold);

    /// <summary>The player's language: Chinese, Japanese and Korean write some characters differently.</summary>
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

    /// <summary>Counts up when texts have to be set anew.</summary>
    internal static int Version { get; private set; } = 1;

    internal FontFace Main => At(Faces, 0);

    private static Setup Data => setup ??= JsonSerializer.Deserialize(Assets.Text("fonts/fonts.json"), SetupJson.Default.Setup)
        ?? throw new FormatException("assets/fonts/fonts.json is empty.");

    /// <summary>Read when a text first needs them: most players never see the large ones.</summary>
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

    /// <summary>
    /// Reads the fonts of all scripts in the background: players may write their names in any, and no frame shall wait
    /// for the first of them.
    /// </summary>
    public static void Prepare()
    {
        foreach (string file in Data.Fallback)
            _ = FontFace.Begin(file);
    }

    /// <summary>A font of its own from a file in assets/fonts, with the usual ones behind it.</summary>
    public static Font Of(string file) => new(file, [file, .. Data.Fallback]);

    /// <summary>A font of the player's system, with the game's own behind it.</summary>
    public static Font OfSystem(string family) => new(family, [Data.Normal, .. Data.Fallback], family);

    /// <summary>The first face that can write a character, then one of the system's, or the main one, which shows a box.</summary>
    internal FontFace For(int codepoint)
    {
        FontFace?[] all = Faces;
        for (int i = 0; i < all.Length; i++)
        {
            FontFace face = At(all, i);
            if (face.Has(codepoint))
                return face;
        }
        // The game's own texts never get here, but players type names in any script.
        return FontFace.OfSystem(codepoint) ?? At(all, 0);
    }

    private FontFace At(FontFace?[] all, int index) => all[index] ??= FontFace.Of(order[index]);

    private FontFace?[] Load()
    {
        var names = new List<string>(files);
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

    /// <summary>What assets/fonts/fonts.json says.</summary>
    private sealed record Setup(string Normal, string Bold, string[] Fallback, Dictionary<string, string> First);

    [JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
    [JsonSerializable(typeof(Setup))]
    private sealed partial class SetupJson : JsonSerializerContext;
}
