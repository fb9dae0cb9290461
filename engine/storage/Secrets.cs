using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Engine;

/// <summary>The player's tokens, keys and passwords, in the system's key store or else in a file. Only for the main thread.</summary>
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
            // The file only exists if the system's store didn't take the last change. So the file is newer.
            byte[]? stored = SecretFile.Read() ?? (HasKeyring ? Keyring.Read() : null);
            values = stored == null ? null : JsonSerializer.Deserialize(stored, PackingJson.Default.DictionaryStringString);
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            // The exception isn't logged, since its message might quote a secret.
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
