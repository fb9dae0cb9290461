using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;

namespace Engine;

/// <summary>The player's tokens, keys and passwords, in the system's key store or else in a file. Only for the main thread.</summary>
public static class Secrets
{
    /// <summary>An entry with this key in the file says that the system's store may have more secrets, which couldn't be read at that time.</summary>
    private const string Rest = "rest";

    private static Dictionary<string, string>? values;

    /// <summary>Whether another program has locked the file. Then it isn't overwritten.</summary>
    private static bool isFileLocked;

    /// <summary>Whether the system's store may have secrets that aren't in <see cref="values"/> yet. Then it isn't overwritten.</summary>
    private static bool hasRest;
    private static bool isAsked;

    /// <summary>A test or scripted run leaves the system's store alone.</summary>
    private static bool HasKeyring => DataFolder.Path != null && !Clock.IsByHand;

    public static string? Get(string key)
    {
        if (!Values().ContainsKey(key) && hasRest && !isAsked)
            AskKeyring();
        return Values().GetValueOrDefault(key);
    }

    public static void Set(string key, string value)
    {
        if (Get(key) == value)
            return;
        ReadRest();
        Values()[key] = value;
        Save();
    }

    public static void Delete(string key)
    {
        ReadRest();
        if (Values().Remove(key))
            Save();
    }

    internal static void Reset()
    {
        values = null;
        isAsked = false;
    }

    private static Dictionary<string, string> Values()
    {
        if (values == null)
        {
            values = [];
            ReadFile();
        }
        return values;
    }

    /// <summary>Before a change, tries again to read what couldn't be read so far.</summary>
    private static void ReadRest()
    {
        _ = Values();
        if (isFileLocked)
            ReadFile();
        if (hasRest)
            hasRest = !AskKeyring();
    }

    /// <summary>The file only exists if the system's store didn't take the last change. So the file is newer.</summary>
    private static void ReadFile()
    {
        isFileLocked = hasRest = false;
        try
        {
            hasRest = SecretFile.Read() is not { } stored || !Add(stored);
        }
        catch (IOException e)
        {
            isFileLocked = true;
            Log.Warn("The stored keys can't be read yet: " + e.Message);
        }
    }

    /// <summary>
    /// Returns whether the system's store has answered. If it has no entry, perhaps the player hasn't unlocked it, so it is asked once more later.
    /// </summary>
    private static bool AskKeyring()
    {
        isAsked = true;
        if (!HasKeyring)
            return false;
        try
        {
            if (Keyring.Read() is { } stored)
            {
                Add(stored);
                hasRest = false;
            }
            return true;
        }
        catch (FormatException)
        {
            TellDamaged();
            return true;
        }
        catch (TimeoutException e)
        {
            Log.Warn("The stored keys can't be read yet: " + e.Message);
            return false;
        }
    }

    /// <summary>Adds stored secrets. Those that are here already are newer, and stay. Returns whether these are all that are stored.</summary>
    private static bool Add(byte[] stored)
    {
        try
        {
            Dictionary<string, string> read = JsonSerializer.Deserialize(stored, PackingJson.Default.DictionaryStringString) ?? [];
            bool isAll = !read.Remove(Rest);
            foreach ((string key, string value) in read)
                values!.TryAdd(key, value);
            return isAll;
        }
        catch (JsonException)
        {
            TellDamaged();
            return true;
        }
    }

    private static void Save()
    {
        if (isFileLocked)
            Log.Warn("Keys can't be stored while another program has locked their file.");
        else if (!hasRest && HasKeyring && Keyring.Write(Pack(values!)))
            SecretFile.Delete();
        else
            SecretFile.Write(Pack(hasRest ? new(values!) { [Rest] = "" } : values!));
    }

    /// <summary>The exception isn't logged, since its message might quote a secret.</summary>
    private static void TellDamaged() => Log.Warn("The stored keys are damaged: they have to be entered again.");

    private static byte[] Pack(Dictionary<string, string> all) => JsonSerializer.SerializeToUtf8Bytes(all, PackingJson.Default.DictionaryStringString);
}
