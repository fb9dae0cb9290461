using System;
using System.Collections.Frozen;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The saved state of the game: typed values by key, held in memory and written once a second.</summary>
/// <remarks>
/// A pass hands over one table every other frame, so that no frame feels it. On disk, however, all five come from one moment:
/// an amount that was spent and the part that was bought with it stand in different tables.
/// </remarks>
public sealed class PlayerPrefsController : Component
{
    private const float SaveInterval = 1f;

    private static readonly PrefsTables tables = new();

    private static bool initialized;
    private static PlayerPrefsController? instance;

    /// <summary>
    /// Another saved state took the place of this one: another account's, another device's, or none at all. Whoever keeps in memory
    /// what it read forgets it now; a <see cref="Saved{T}"/> needs nobody to tell it.
    /// </summary>
    public static event Action? Replaced;

    /// <summary>The keys of all tables' texts in the cloud-synced store: together they are the saved state.</summary>
    public static FrozenSet<string> Tables { get; } = tables.All.Select(static table => table.Name).ToFrozenSet();

    /// <summary>The name of the int table.</summary>
    public static string IntKey => tables.Ints.Name;

    /// <summary>The name of the table of texts, in which amounts stand, too.</summary>
    public static string TextKey => tables.Strings.Name;

    /// <summary>The key of the int table's text in the cloud-synced store.</summary>
    public static string EncryptedIntKey => tables.Ints.Name;

    /// <summary>Reads the stored state; again, after another one took its place.</summary>
    public static void Init()
    {
        // Reading our own texts once more would only undo what changed since they were written.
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

    public static void SetString(string key, string value) => Set(tables.Strings, key, value);

    public static void SetInt(string key, int value) => Set(tables.Ints, key, value);

    public static void SetLong(string key, long value) => Set(tables.Longs, key, value);

    public static void SetBool(string key, bool value) => Set(tables.Bools, key, value);

    /// <summary>Stores a float. One that is no number any more is refused: the last good one stays.</summary>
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

    /// <summary>Writes every change at once, for pause, quit and what must not wait.</summary>
    public static void SaveAll()
    {
        InitOnce();
        if (tables.HandOverChanged())
            Settings.Flush();
    }

    /// <summary>The same, and sends it to the cloud: what can't be taken back, or is to be had only once, shall not wait for its minute.</summary>
    public static void SaveAndSend()
    {
        SaveAll();
        PlayerPrefsManager.Send(null);
    }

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

    /// <summary>Moves what was saved before a key had a short form; the same key may stand in several tables.</summary>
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
            // Takes along whatever changed since its table was handed over, and what stands in the settings alone.
            Settings.Flush();
            yield return new WaitForSeconds(SaveInterval);
        }
    }
}
