using System.Collections.Generic;

/// <summary>The table of short keys. A value is saved under its short key instead of the full one.</summary>
public sealed class PrefsDictionary : ContentContainer
{
    private static PrefsDictionary? instance;

    private readonly Dictionary<string, string> dict = [];
    private readonly HashSet<string> shortKeys = [];

    private PrefsDictionary() => contentName = "prefs_dictionary";

    public static PrefsDictionary Instance => Loaded(instance ??= new PrefsDictionary());

    public bool ContainsKey(string key) => dict.ContainsKey(key);

    /// <summary>The short key, or the key itself when it has none.</summary>
    public string GetKey(string key) => dict.GetValueOrDefault(key, key);

    protected override void ReadRow(Cells row)
    {
        // The first row wins: two full keys under one short key would share a value.
        if (!dict.ContainsKey(row.Text(0)) && shortKeys.Add(row.Text(1)))
            dict.Add(row.Text(0), row.Text(1));
    }
}
