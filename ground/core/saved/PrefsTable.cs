using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The saved values of one type. The store, <see cref="PlayerPrefsManager"/>, holds them as one text.</summary>
internal abstract class PrefsTable(string name)
{
    private string? known;

    /// <summary>The key of the text in the store.</summary>
    public string Name { get; } = name;

    /// <summary>Whether a value has changed since the text was last passed to the store.</summary>
    public bool IsDirty { get; protected set; }

    /// <summary>Whether the store holds another text than the one that was last read from it or handed to it.</summary>
    public bool IsReplaced => PlayerPrefsManager.Get(Name, "") != known;

    /// <summary>Replaces the values here with those in the store.</summary>
    public void Load()
    {
        known = PlayerPrefsManager.Get(Name, "");
        Read(known);
    }

    public abstract void Remove(string key);

    /// <summary>Moves a value to another key. A value that is already there is newer, and stays.</summary>
    public abstract void Rename(string key, string to);

    public abstract void Clear();

    /// <summary>Passes the values to the store as one text.</summary>
    public void HandOver(StringBuilder text)
    {
        IsDirty = false;
        // Don't build the text on another thread: it could arrive late and replace a newer one.
        text.ClearNew();
        Write(text);
        known = text.ToString();
        PlayerPrefsManager.Set(Name, known, saveKey: false);
    }

    protected abstract void Read(string text);

    protected abstract void Write(StringBuilder text);
}

/// <summary>The saved values of type <typeparamref name="T"/>.</summary>
internal sealed class PrefsTable<T>(string name, PrefsForm<T> form) : PrefsTable(name)
{
    private readonly StringBuilder memberText = new();

    private Dictionary<string, Entry> values = [];

    public bool Holds(string key) => values.ContainsKey(key);

    public T Get(string key, T ifMissing) => values.TryGetValue(key, out Entry? entry) ? entry.Value : ifMissing;

    public void Set(string key, T value)
    {
        if (!values.TryGetValue(key, out Entry? entry))
            values[key] = new Entry(value);
        else if (EqualityComparer<T>.Default.Equals(entry.Value, value))
            return;
        else
            entry.Change(value);
        IsDirty = true;
    }

    /// <summary>An unreadable text is also saved under another key, because the next change would overwrite it.</summary>
    protected override void Read(string text)
    {
        // The text may belong to another account than the present values. So even if it is damaged, these must go.
        values = [];
        if (text.Length == 0)
            return;
        try
        {
            values = Parse(text);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            SetAside(text, e.Message);
        }
    }

    public override void Remove(string key) => IsDirty |= values.Remove(key);

    public override void Rename(string key, string to)
    {
        if (!values.Remove(key, out Entry? entry))
            return;
        values.TryAdd(to, new Entry(entry.Value));
        IsDirty = true;
    }

    public override void Clear() => values.Clear();

    protected override void Write(StringBuilder text)
    {
        text.Append('{');
        foreach ((string key, Entry entry) in values)
        {
            if (key.Length == 0 && !form.WritesEmptyKey)
                continue;
            if (text.Length > 1)
                text.Append(',');
            text.Append(entry.Text ??= MemberText(key, entry.Value));
        }
        text.Append('}');
    }

    private string MemberText(string key, T value)
    {
        memberText.ClearNew();
        JsonText.Append(memberText, key);
        memberText.Append(':');
        form.Append(memberText, value);
        return memberText.ToString();
    }

    private Dictionary<string, Entry> Parse(string text)
    {
        var read = new Dictionary<string, Entry>();
        string? foreign = null;
        var json = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
        if (!json.Read() || json.TokenType != JsonTokenType.StartObject)
            throw new JsonException("It is no object.");
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            string key = json.GetString()!;
            json.Read();
            if (form.TryRead(ref json, out T? value))
            {
                read[key] = new Entry(value);
                continue;
            }
            foreign = key;
            json.Skip();
        }
        // This throws if anything follows the object.
        json.Read();
        if (foreign != null)
            SetAside(text, $"The value of '{foreign}' has another type.");
        return read;
    }

    private void SetAside(string text, string fault)
    {
        string aside = "Unreadable_" + Name;
        Settings.SetString(aside, text);
        Log.Error($"The saved text {Name} is damaged and kept as {aside}: {fault}");
    }

    /// <summary>A value and, once it was written, its part of the text. So only changed values have to be written anew.</summary>
    private sealed class Entry(T value)
    {
        public T Value { get; private set; } = value;

        public string? Text { get; set; }

        public void Change(T value)
        {
            Value = value;
            Text = null;
        }
    }
}
