using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The settings store of the running game: everything the player owns is in it. For the main thread.</summary>
public static class Settings
{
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

    /// <summary>Asks for the disk: everything goes there in the background, once the steps of the frame are through.</summary>
    /// <remarks>So a game that is killed has all that happened in a frame, such as a price and what was bought, or none of it.</remarks>
    /// <param name="then">Follows in a later frame, when all of it is on disk: for what must not happen before it is noted. A full disk makes it wait.</param>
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

    /// <summary>The steps of a frame are through: what they changed goes to disk together, if anything has asked for it.</summary>
    internal static void EndFrame()
    {
        if (!asked)
            return;
        TellFlushing();
        // Only now: what asks while it hands over its values goes along, and would else make every frame write.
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
