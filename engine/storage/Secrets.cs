using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Tokens, keys and passwords of the player. The system's own store keeps them where there is one, else a file that only
/// the player can read. For the main thread.
/// </summary>
public static class Secrets
{
    private static Dictionary<string, string>? values;

    /// <summary>A test or scripted run leaves the system's store alone.</summary>
    private static bool HasKeyring => DataFolder.Path != null && !Clock.IsByHand;

    public static string? Get(string key) => Values().GetValueOrDefault(key);

    public static void Set(string key, string value)
    {
        if (Get(key) == value)
            return;
        Values()[key] = value;
        Save();
    }

    public static void Delete(string key)
    {
        if (Values().Remove(key))
            Save();
    }

    internal static void Reset() => values = null;

    private static Dictionary<string, string> Values()
    {
        if (values != null)
            return values;
        try
        {
            // There is a file only since the system's store last refused something: then it is the newer one.
            byte[]? stored = SecretFile.Read() ?? (HasKeyring ? Keyring.Read() : null);
            values = stored == null ? null : JsonSerializer.Deserialize(stored, PackingJson.Default.DictionaryStringString);
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            // Its text would quote what must not get into the log.
            Log.Warn("The stored keys are damaged: they have to be entered again.");
        }
        return values ??= [];
    }

    private static void Save()
    {
        byte[] stored = JsonSerializer.SerializeToUtf8Bytes(values!, PackingJson.Default.DictionaryStringString);
        if (HasKeyring && Keyring.Write(stored))
            SecretFile.Delete();
        else
            SecretFile.Write(stored);
    }
}
