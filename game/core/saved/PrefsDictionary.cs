using System.Collections.Generic;

/// <summary>The table of short keys under which saved values stand in place of their full ones.</summary>
public sealed class PrefsDictionary : ContentContainer
{
    private static PrefsDictionary? instance;

    private Dictionary<string, string> dict = [];

    private PrefsDictionary() => contentName = "prefs_dictionary";

    public static PrefsDictionary Instance
    {
        get
        {
            if (instance == null)
            {
                instance = new PrefsDictionary();
                instance.Load();
            }
            return instance;
        }
    }

    public bool ContainsKey(string key) => dict.ContainsKey(key);

    /// <summary>The short key, or the key itself when it has none.</summary>
    public string GetKey(string key) => dict.GetValueOrDefault(key, key);

    protected override void LoadContent(string[] count, string[] lines)
    {
        dict = [];
        var shortKeys = new HashSet<string>();
        for (int i = 1; i < lines.Length; i++)
        {
            string[] cells = lines[i].Split('\t');
            // The first row wins: two full keys under one short key would share a value.
            if (cells.Length >= 2 && !dict.ContainsKey(cells[0]) && shortKeys.Add(cells[1]))
                dict.Add(cells[0], cells[1]);
        }
    }
}
