using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Texts, whole numbers and floats by key, held in memory. A <see cref="SettingsFile"/> also saves them to disk.</summary>
public class SettingsStore
{
    /// <summary>Why the latest values can't be written to disk; null if there is no problem.</summary>
    public string? Problem { get; private protected set; }

    /// <summary>A value is a string, an int or a float; a key has one value of one kind.</summary>
    protected Dictionary<string, object> Values { get; } = [];

    private protected bool Changed { get; set; }

    public string GetString(string key, string ifMissing = "") => Values.GetValueOrDefault(key) as string ?? ifMissing;

    public int GetInt(string key, int ifMissing = 0) => Values.GetValueOrDefault(key) is int value ? value : ifMissing;

    public float GetFloat(string key, float ifMissing = 0f) => Values.GetValueOrDefault(key) is float value ? value : ifMissing;

    /// <summary>Keeps a string, int or float; an equal value changes nothing.</summary>
    public void Set(string key, object value)
    {
        if (Values.TryGetValue(key, out object? old) && old.Equals(value))
            return;
        Values[key] = value;
        Changed = true;
    }

    public bool Has(string key) => Values.ContainsKey(key);

    public void Delete(string key) => Changed |= Values.Remove(key);

    public void DeleteAll()
    {
        Changed |= Values.Count > 0;
        Values.Clear();
    }

    /// <summary>Deletes all values whose keys meet a condition.</summary>
    public void DeleteAll(Predicate<string> isMeant)
    {
        foreach (string key in Values.Keys)
        {
            if (isMeant(key))
                Delete(key);
        }
    }

    /// <summary>Puts everything on disk as it is now, in the background.</summary>
    public virtual void Flush()
    {
    }

    /// <summary>Puts everything on disk and returns when it is there, or when that has failed.</summary>
    public virtual void FlushNow()
    {
    }

    /// <summary>Posts a call to the main thread as soon as the values of the last flush are on disk.</summary>
    public virtual void WhenKept(Action then) => Loop.Post(then);
}
