/*
 * Looks up icons by name and builds each one at most once. Get first asks the cache of finished
 * icons; on a miss, Load parses the JSON descriptions, once for the whole run, and IconReader
 * turns the matching one into an Icon. A flat icon hides a painted one of the same name.
 */
using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Engine;

/// <summary>All icons by name: "engine", "lock-simple", "cash". They come from the files in assets/icons.</summary>
public static class Icons
{
    private static readonly Dictionary<string, Icon> drawn = [];
    private static Dictionary<string, JsonElement>? flat;
    private static Dictionary<string, JsonElement>? painted;

    /// <summary>The icons that a text names by number, as in "&lt;sprite=2&gt;".</summary>
    public static string[] Inline => field ??= JsonSerializer.Deserialize<string[]>(Assets.Text("icons/numbered.json")) ?? [];

    public static Icon Get(string name)
    {
        if (drawn.TryGetValue(name, out Icon? icon))
            return icon;
        Load();
        if (flat!.TryGetValue(name, out JsonElement one))
            icon = IconReader.Flat(name, one);
        else if (painted!.TryGetValue(name, out one))
            icon = IconReader.Painted(name, one, painted);
        else
            throw new ArgumentException($"There is no icon '{name}' in assets/icons.");
        drawn.Add(name, icon);
        return icon;
    }

    /// <summary>
    /// Needs only the parsed descriptions, so asking for a name doesn't build its icon.
    /// </summary>
    public static bool Has(string name)
    {
        Load();
        return flat!.ContainsKey(name) || painted!.ContainsKey(name);
    }

    private static void Load()
    {
        flat ??= Read("icons/flat.json");
        if (painted != null)
            return;
        // Families go into the same dictionary as the painted icons. Add throws if both files use
        // a name.
        painted = Read("icons/painted.json");
        foreach ((string name, JsonElement one) in Read("icons/families.json"))
            painted.Add(name, one);
    }

    private static Dictionary<string, JsonElement> Read(string file) =>
        JsonSerializer.Deserialize(Assets.Text(file), PackingJson.Default.DictionaryStringJsonElement) ?? [];
}
