using System;
using System.Collections.Generic;
using System.IO;

namespace Engine;

/// <summary>A folder of packed tables and the list of their hashes.</summary>
public sealed class PackedTables
{
    private const string Ending = ".txt";

    private readonly string folder;
    private readonly SortedDictionary<string, string> hashes;

    public PackedTables(string folder)
    {
        this.folder = folder;
        string list = PathOf(HashList.Name);
        hashes = new SortedDictionary<string, string>(HashList.Read(File.Exists(list) ? File.ReadAllText(list) : null), StringComparer.Ordinal);
    }

    public int Count => hashes.Count;

    /// <summary>Whether a table may have this name: it must not lead to another folder or replace the list of hashes.</summary>
    public static bool IsName(string name) => name != HashList.Name && DataFolder.IsPlainName(name);

    /// <summary>Encrypts a table and writes it to the folder. Returns whether it was on the list before.</summary>
    public bool Pack(string name, string text)
    {
        if (!IsName(name))
            throw new ArgumentException($"'{name}' is no name for a table.");
        // A new cipher for each text, because each text needs its own IV.
        using var cipher = new SimpleAes();
        string stored = cipher.Encrypt(text);
        File.WriteAllText(PathOf(name), stored);
        bool known = hashes.ContainsKey(name);
        hashes[name] = SHA256Encryption.SHA256HashString(stored);
        return known;
    }

    public void SaveList() => File.WriteAllText(PathOf(HashList.Name), HashList.Write(hashes));

    private string PathOf(string name) => Path.Combine(folder, name + Ending);
}
