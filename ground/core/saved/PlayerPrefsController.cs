using System;
using System.Collections.Frozen;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The saved state of the game: typed values by key, held in memory and written once a second.</summary>
/// <remarks>
/// Each type has its own table. <see cref="PlayerPrefsManager"/> gets the changed tables in different frames, so that no frame takes long. But
/// they reach the disk together, because one purchase can change several tables.
/// </remarks>
public sealed class PlayerPrefsController : Component
{
    private const float SaveInterval = 1f;

    private static readonly PrefsTables tables = new();

    private static bool initialized;
    private static PlayerPrefsController? instance;

    /// <summary>Raised when another saved state has replaced the old one. Listeners must forget values that they copied from the old state.</summary>
    public static event Action? Replaced;

    /// <summary>Raised when the player has kept the saved state of this device. Listeners get the cloud's copy, which was given up.</summary>
    public static event Action<SavedValues>? Declined;

    /// <summary>The names of the tables that make up the saved state.</summary>
    public static FrozenSet<string> Tables { get; } = tables.All.Select(static table => table.Name).ToFrozenSet();

    /// <summary>The name of the int table.</summary>
    public static string IntKey => tables.Ints.Name;

    /// <summary>The name of the table of texts. It also has the amounts.</summary>
    public static string TextKey => tables.Strings.Name;

    /// <summary>The same as <see cref="IntKey"/>.</summary>
    public static string EncryptedIntKey => tables.Ints.Name;

    /// <summary>Reads the stored state. Call it again after another state has replaced it.</summary>
    public static void Init()
    {
        // Loading the same state again would undo the changes that aren't saved yet.
        bool isFirst = !initialized;
        bool isNew = isFirst || Array.Exists(tables.All, static table => table.IsReplaced);
        if (isNew)
        {
            foreach (PrefsTable table in tables.All)
                table.Load();
        }
        initialized = true;
        if (isNew && !isFirst)
            Replaced?.Invoke();
        if (!Life.Alive(instance))
            instance = SceneObject.Surviving<PlayerPrefsController>();
    }

    public static string GetString(string key, string defaultValue) => Get(tables.Strings, key, defaultValue);

    public static int GetInt(string key, int defaultValue) => Get(tables.Ints, key, defaultValue);

    public static long GetLong(string key, long defaultValue) => Get(tables.Longs, key, defaultValue);

    public static bool GetBool(string key, bool defaultValue) => Get(tables.Bools, key, defaultValue);

    public static float GetFloat(string key, float defaultValue) => Get(tables.Floats, key, defaultValue);

    /// <summary>Stores a text. Null becomes an empty text.</summary>
    public static void SetString(string key, string? value) => Set(tables.Strings, key, value ?? "");

    public static void SetInt(string key, int value) => Set(tables.Ints, key, value);

    public static void SetLong(string key, long value) => Set(tables.Longs, key, value);

    public static void SetBool(string key, bool value) => Set(tables.Bools, key, value);

    /// <summary>Stores a float. Infinity and NaN are refused: the old value stays.</summary>
    public static void SetFloat(string key, float value)
    {
        if (float.IsFinite(value))
            Set(tables.Floats, key, value);
        else
            Log.Error($"{key} was to become {value}; it stays as it was.");
    }

    /// <summary>Removes a key from all five tables, with its short form if asked for.</summary>
    public static void DeleteKey(string key, bool deleteFromNewDictionary)
    {
        InitOnce();
        string shortKey = PrefsDictionary.Instance.GetKey(key);
        foreach (PrefsTable table in tables.All)
        {
            if (deleteFromNewDictionary)
                table.Remove(shortKey);
            table.Remove(key);
        }
    }

    /// <summary>Saves all changes right after this frame, without waiting for the next regular save.</summary>
    public static void SaveAll()
    {
        InitOnce();
        if (tables.HandOverChanged())
            Settings.Flush();
    }

    /// <summary>Saves all changes and uploads them at once. Use it for changes that can't be undone or repeated.</summary>
    public static void SaveAndSend()
    {
        SaveAll();
        PlayerPrefsManager.Send(null);
    }

    /// <summary>Call it when the player has chosen between two saved games, and doesn't want this copy.</summary>
    public static void Decline(PlayerPrefsData copy) => Declined?.Invoke(SavedValues.Read(copy));

    /// <summary>Erases everything the player has, here and in the cloud.</summary>
    public static void DeleteAll()
    {
        foreach (PrefsTable table in tables.All)
            PlayerPrefsManager.Delete(table.Name);
        PlayerPrefsManager.Send(null);
        Settings.DeleteAll();
        foreach (PrefsTable table in tables.All)
            table.Clear();
        Settings.Flush();
        Replaced?.Invoke();
    }

    protected override void OnCreated()
    {
        Settings.Flushing += HandOverChanged;
        StartRoutine(Saving());
    }

    protected override void OnDestroyed() => Settings.Flushing -= HandOverChanged;

    private static void HandOverChanged() => tables.HandOverChanged();

    private static void InitOnce()
    {
        if (!initialized)
            Init();
    }

    private static T Get<T>(PrefsTable<T> table, string key, T defaultValue)
    {
        InitOnce();
        string shortKey = PrefsDictionary.Instance.GetKey(key);
        if (shortKey != key && table.Holds(key))
            Shorten(key, shortKey);
        return table.Get(shortKey, defaultValue);
    }

    private static void Set<T>(PrefsTable<T> table, string key, T value)
    {
        InitOnce();
        table.Set(PrefsDictionary.Instance.GetKey(key), value);
    }

    /// <summary>Renames values that were saved before their key had a short form. Several tables may have the same key.</summary>
    private static void Shorten(string key, string shortKey)
    {
        foreach (PrefsTable table in tables.All)
            table.Rename(key, shortKey);
    }

    private static IEnumerator<Wait> Saving()
    {
        while (true)
        {
            bool any = false;
            foreach (PrefsTable table in tables.InPass)
            {
                if (!table.IsDirty)
                    continue;
                if (any)
                    yield return default;
                any = true;
                yield return default;
                if (table.IsDirty)
                    tables.HandOver(table);
            }
            if (any)
                PlayerPrefsManager.SaveKeys();
            // This also saves what has changed since its table was handed over, and values that are only in the settings.
            Settings.Flush();
            yield return new WaitForSeconds(SaveInterval);
        }
    }
}
