using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;

namespace Engine;

/// <summary>The player's tokens, keys and passwords, in the system's key store or else in a file. Only for the main thread.</summary>
public static class Secrets
{
    /// <summary>An entry with this key in the file says that the system's store has other secrets, which couldn't be read at that time.</summary>
    private const string Rest = "rest";

    private static Dictionary<string, string>? values;

    /// <summary>Whether <see cref="values"/> surely has everything that is stored. If not, the store is asked again before the next change.</summary>
    private static bool isComplete;

    /// <summary>What couldn't be read the last time: the file or the system's store. It must not be overwritten.</summary>
    private static Exception? fault;

    /// <summary>A test or scripted run leaves the system's store alone.</summary>
    private static bool HasKeyring => DataFolder.Path != null && !Clock.IsByHand;

    public static string? Get(string key) => Values().GetValueOrDefault(key);

    public static void Set(string key, string value)
    {
        if (Get(key) == value)
            return;
        Complete();
        Values()[key] = value;
        Save();
    }

    public static void Delete(string key)
    {
        Complete();
        if (Values().Remove(key))
            Save();
    }

    internal static void Reset() => values = null;

    private static Dictionary<string, string> Values()
    {
        if (values != null)
            return values;
        values = [];
        AddStored();
        return values;
    }

    private static void Complete()
    {
        _ = Values();
        if (!isComplete)
            AddStored();
    }

    /// <summary>Adds what is stored. Values that are here already are newer, and stay.</summary>
    private static void AddStored()
    {
        fault = null;
        isComplete = true;
        try
        {
            // The file only exists if the system's store didn't take the last change. So the file is newer.
            if (!Add(SecretFile.Read()) && HasKeyring)
                // No entry may also mean that the player hasn't unlocked the store.
                isComplete = Add(Keyring.Read());
        }
        catch (Exception e) when (e is IOException or TimeoutException)
        {
            (fault, isComplete) = (e, false);
            Log.Warn("The stored keys can't be read yet: " + e.Message);
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            // The exception isn't logged, since its message might quote a secret.
            Log.Warn("The stored keys are damaged: they have to be entered again.");
        }
    }

    /// <summary>Returns whether these are all secrets that are stored.</summary>
    private static bool Add(byte[]? stored)
    {
        if (stored == null)
            return false;
        Dictionary<string, string> read = JsonSerializer.Deserialize(stored, PackingJson.Default.DictionaryStringString) ?? [];
        bool isAll = !read.Remove(Rest);
        foreach ((string key, string value) in read)
            values!.TryAdd(key, value);
        return isAll;
    }

    private static void Save()
    {
        if (fault is IOException)
        {
            Log.Warn("Keys can't be stored: " + fault.Message);
            return;
        }
        if (fault != null)
        {
            SecretFile.Write(Pack(new(values!) { [Rest] = "" }));
            return;
        }
        if (HasKeyring && Keyring.Write(Pack(values!)))
            SecretFile.Delete();
        else
            SecretFile.Write(Pack(values!));
        isComplete = true;
    }

    private static byte[] Pack(Dictionary<string, string> all) => JsonSerializer.SerializeToUtf8Bytes(all, PackingJson.Default.DictionaryStringString);
}
