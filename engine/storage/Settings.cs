using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The settings store of the running game: everything the player owns is in it. Use it only on the main thread.</summary>
public static class Settings
{
    private static bool asked;
    private static readonly List<Action> waiting = [];

    /// <summary>Until the game has a data folder, this store is only in memory.</summary>
    public static SettingsStore Store { get; set; } = new();

    /// <summary>Raised before the store is written to disk. Listeners that have held values back set them now.</summary>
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

    /// <summary>Saves everything in the background, after the steps of this frame.</summary>
    /// <remarks>All changes of a frame are saved together or not at all: never a payment without the thing that was bought.</remarks>
    /// <param name="then">Called in a later frame, once everything is on disk, or if this game can't save at all.</param>
    public static void Flush(Action? then = null)
    {
        if (then != null)
            waiting.Add(then);
        asked = true;
    }

    /// <summary>Puts everything on disk and returns when it is there; for pause and quit.</summary>
    public static void FlushNow()
    {
        TellFlushing();
        Store.FlushNow();
    }

    /// <summary>Runs after the steps of a frame. If any code has asked to save, all changes are written together.</summary>
    internal static void EndFrame()
    {
        if (!asked)
            return;
        TellFlushing();
        // The listeners may have called Flush. Drop that request: otherwise every frame would write.
        asked = false;
        Store.Flush();
        foreach (Action then in waiting)
            Store.WhenKept(then);
        waiting.Clear();
    }

    internal static void Reset()
    {
        asked = false;
        waiting.Clear();
        Store = new SettingsStore();
        Flushing = null;
    }

    private static void TellFlushing()
    {
        try
        {
            Flushing?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error("Handing over values before a flush", e);
        }
    }
}
