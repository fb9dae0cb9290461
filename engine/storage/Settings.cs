using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The settings store of the running game: everything the player owns is in it. For the main thread.</summary>
public static class Settings
{
    private static bool flushing;
    private static int held;
    private static bool inFrame;
    private static bool asked;
    private static readonly List<Action> waiting = [];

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

    public static void DeleteAll(Predicate<string> isMeant) => Store.DeleteAll(isMeant);

    /// <summary>Puts everything on disk in the background: no frame waits for the disk.</summary>
    /// <remarks>
    /// While a frame runs its steps, once they are through: whoever asks first may be in the middle of what another one pays,
    /// such as a quest that a purchase completes. So a game that is killed has all that happened in a frame, or none of it.
    /// </remarks>
    /// <param name="then">Follows in a later frame, when all of it is on disk: for what must not happen before it is noted. A full disk makes it wait.</param>
    public static void Flush(Action? then = null)
    {
        if (then != null)
            waiting.Add(then);
        if (inFrame)
            asked = true;
        else if (TellFlushing())
            FlushStore();
    }

    /// <summary>Puts everything on disk and returns when it is there; for pause and quit.</summary>
    public static void FlushNow()
    {
        if (TellFlushing())
            Store.FlushNow();
    }

    /// <summary>
    /// Makes changes that only count together, such as a price and what was bought: whatever asks for the disk meanwhile waits,
    /// and one write follows, also where no frame runs. A game that is killed has all of them or none.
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

    /// <summary>The steps of a frame begin: what they change goes to disk together.</summary>
    internal static void BeginFrame() => inFrame = true;

    internal static void EndFrame()
    {
        inFrame = false;
        if (!asked)
            return;
        asked = false;
        Flush();
    }

    internal static void Reset()
    {
        held = 0;
        inFrame = asked = false;
        waiting.Clear();
        Store = new SettingsStore();
        Flushing = null;
        flushing = false;
    }

    private static void FlushStore()
    {
        Store.Flush();
        foreach (Action then in waiting)
            Store.WhenKept(then);
        waiting.Clear();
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
