using System;

namespace Engine;

/// <summary>The settings store of the running game: everything the player owns is in it. For the main thread.</summary>
public static class Settings
{
    private static bool flushing;
    private static int held;

    /// <summary>In memory until the game is given a data folder.</summary>
    public static SettingsStore Store { get; set; } = new();

    /// <summary>Told before the store is put on disk: whoever still holds values back sets them now.</summary>
    public static event Action? Flushing;

    public static string GetString(string key, string ifMissing = "") => Store.GetString(key, ifMissing);

    public static int GetInt(string key, int ifMissing = 0) => Store.GetInt(key, ifMissing);

    public static float GetFloat(string key, float ifMissing = 0f) => Store.GetFloat(key, ifMissing);

    public static void SetString(string key, string value) => Store.Set(key, value);

    public static void SetInt(string key, int value) => Store.Set(key, value);

    public static void SetFloat(string key, float value) => Store.Set(key, value);

    public static bool Has(string key) => Store.Has(key);

    public static void Delete(string key) => Store.Delete(key);

    public static void DeleteAll() => Store.DeleteAll();

    /// <summary>Puts everything on disk as it is now, in the background: no frame waits for the disk.</summary>
    public static void Flush()
    {
        if (TellFlushing())
            Store.Flush();
    }

    /// <summary>Puts everything on disk and returns when it is there; for pause and quit.</summary>
    public static void FlushNow()
    {
        if (TellFlushing())
            Store.FlushNow();
    }

    /// <summary>
    /// Makes changes that only count together, such as a price and what was bought: whatever asks for the disk meanwhile waits,
    /// and one write follows. A game that is killed has all of them or none.
    /// </summary>
    public static void InOneWrite(Action changes)
    {
        held++;
        try
        {
            changes();
        }
        finally
        {
            held--;
            Flush();
        }
    }

    internal static void Reset()
    {
        held = 0;
        Store = new SettingsStore();
        Flushing = null;
        flushing = false;
    }

    /// <summary>False where a flush is under way or will follow: it takes all values along.</summary>
    private static bool TellFlushing()
    {
        if (flushing || held > 0)
            return false;
        flushing = true;
        try
        {
            Flushing?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error("Handing over values before a flush", e);
        }
        flushing = false;
        return true;
    }
}
