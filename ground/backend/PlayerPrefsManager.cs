using System;
using System.Collections.Generic;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The store of the saved state: texts by key, kept in the settings store and copied to the cloud.</summary>
public static partial class PlayerPrefsManager
{
    private const string Prefix = PlayFabHelper.prefixPlayerPref;
    private const string KeysPrefName = Prefix + "Keys";

    private static List<string>? keys;

    /// <summary>The keys of all saved texts.</summary>
    private static List<string> Keys => keys ??= LoadKeys();

    /// <summary>Whether there are no saved values on this device.</summary>
    public static bool IsEmpty => Keys.Count == 0;

    public static string Get(string key, string defaultValue) => Settings.GetString(Prefix + key, defaultValue);

    /// <summary>Writes an entry. To write several, pass false for saveKey and call <see cref="SaveKeys"/> once at the end.</summary>
    public static void Set(string key, string value, bool saveKey)
    {
        keysToRemove.Remove(key);
        Settings.SetString(Prefix + key, value);
        AddMissing(Keys, key);
        if (saveKey)
            SaveKeys();
        AddMissing(keysToSend, key);
        StartSendCourutine();
    }

    public static void Delete(string key)
    {
        keysToSend.Remove(key);
        Settings.Delete(Prefix + key);
        AddMissing(keysToRemove, key);
        Keys.Remove(key);
        SaveKeys();
        StartSendCourutine();
    }

    public static void SaveKeys() => Settings.SetString(KeysPrefName, JsonSerializer.Serialize(Keys, PlayerPrefsJson.Default.ListString));

    private static void AddMissing(List<string> list, string key)
    {
        if (!list.Contains(key))
            list.Add(key);
    }

    private static List<string> LoadKeys()
    {
        string text = Settings.GetString(KeysPrefName);
        if (text.Length == 0)
            return [];
        try
        {
            List<string> list = JsonSerializer.Deserialize(text, PlayerPrefsJson.Default.ListString) ?? [];
            list.RemoveAll(static key => key is null);
            return list;
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            // No value is lost: each key enters the list again when it is next written.
            Log.Warn("The list of synced keys is unreadable: " + e.Message);
            return [];
        }
    }
}
