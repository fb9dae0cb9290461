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
    private FontFace[]? faces;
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

    internal FontFace Main => Faces[0];

    private static Setup Data => setup ??= JsonSerializer.Deserialize(Assets.Text("fonts/fonts.json"), SetupJson.Default.Setup)
        ?? throw new FormatException("assets/fonts/fonts.json is empty.");

    private FontFace[] Faces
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

    /// <summary>A font of its own from a file in assets/fonts, with the usual ones behind it.</summary>
    public static Font Of(string file) => new(file, [file, .. Data.Fallback]);

    /// <summary>A font of the player's system, with the game's own behind it.</summary>
    public static Font OfSystem(string family) => new(family, [Data.Normal, .. Data.Fallback], family);

    /// <summary>The first face that can write a character, then one of the system's, or the main one, which shows a box.</summary>
    internal FontFace For(int codepoint)
    {
        FontFace[] all = Faces;
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].Has(codepoint))
                return all[i];
        }
        // The game's own texts never get here, but players type names in any script.
        return FontFace.OfSystem(codepoint) ?? all[0];
    }

    private FontFace[] Load()
    {
        var order = new List<string>(files);
        if (Data.First.TryGetValue(language, out string? preferred) && order.Remove(preferred))
            order.Insert(1, preferred);
        List<FontFace> made = order.ConvertAll(FontFace.Of);
        if (family != null && FontFace.OfSystem(family) is { } first)
            made.Insert(0, first);
        return made.ToArray();
    }

    /// <summary>What assets/fonts/fonts.json says.</summary>
    private sealed record Setup(string Normal, string Bold, string[] Fallback, Dictionary<string, string> First);

    [JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
    [JsonSerializable(typeof(Setup))]
    private sealed partial class SetupJson : JsonSerializerContext;
}
