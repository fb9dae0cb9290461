using System;
using System.Collections.Generic;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using Engine;

/// <summary>Finds the text of a content table: first a downloaded copy, then the game's file, then the copy inside the program.</summary>
/// <remarks>The first two are used only if their hash is in the list beside them.</remarks>
public static class ContentManager
{
    /// <summary>Folder in the assets. Its texts are made by the build.</summary>
    public const string BuiltInFolder = "Data/Secure/";

    private const string RemoteEnding = "Remote.txt";

    /// <summary>The built-in list is read only once; the downloaded one is read anew each time.</summary>
    private static Dictionary<string, string>? hashList;

    private static bool collecting;

    /// <summary>The lines of a table, the header first; none when there is no usable text.</summary>
    public static string[] LoadLines(string name)
    {
        CollectLater();
        string[] lines = ContentContainer.SplitLines(LoadContentRemote(name));
        return lines.Length > 0 ? lines : ContentContainer.SplitLines(LoadContent(name) ?? LoadSpare(name));
    }

    /// <summary>The text of the downloaded copy; null when there is none that can be used.</summary>
    public static string? LoadContentRemote(string name)
    {
        if (!PackedTables.IsName(name) || ReadRemoteFile(name) is not { } stored || !IsListed(LoadHashListRemote(), name, stored))
            return null;
        return Decipher(name, stored);
    }

    /// <summary>The text of the table that came with the game; null when it is missing or damaged.</summary>
    public static string? LoadContent(string name)
    {
        string asset = BuiltInFolder + name + ".txt";
        if (!Assets.Exists(asset))
            return null;
        string stored = Assets.Text(asset);
        return IsListed(hashList ??= LoadHashList(), name, stored) ? Decipher(name, stored) : null;
    }

    /// <summary>The hash of the downloaded copy; empty when there is none.</summary>
    public static string GetHashStringRemote(string name) => LoadHashListRemote().GetValueOrDefault(name, "");

    /// <summary>Keeps a downloaded table. If the table was already read, the next start uses the new one.</summary>
    /// <param name="content">The text, still enciphered.</param>
    public static void SaveContentRemote(string name, string content, string hash)
    {
        // A name must not lead to another folder, or overwrite the list of hashes.
        if (!PackedTables.IsName(name))
            throw new IOException($"'{name}' is no name for a table.");
        Write(name, content);
        Dictionary<string, string> list = LoadHashListRemote();
        list[name] = hash;
        SaveHashListRemote(list);
    }

    /// <summary>Runs a single garbage collection for all texts that are read in one frame: each collection stops the game for a moment.</summary>
    private static void CollectLater()
    {
        // The garbage of the start is collected later, when the race has settled.
        if (collecting || Curtain.IsThere)
            return;
        collecting = true;
        Loop.Post(static () =>
        {
            collecting = false;
            // The texts are young, so the older objects needn't be searched. That would take long enough to be noticed.
            GC.Collect(1, GCCollectionMode.Optimized, blocking: false);
        });
    }

    private static Dictionary<string, string> LoadHashList()
    {
        const string Asset = BuiltInFolder + HashList.Name + ".txt";
        return HashList.Read(Assets.Exists(Asset) ? Assets.Text(Asset) : null);
    }

    private static Dictionary<string, string> LoadHashListRemote() => HashList.Read(ReadRemoteFile(HashList.Name));

    private static void SaveHashListRemote(Dictionary<string, string> list) => Write(HashList.Name, HashList.Write(list));

    private static bool IsListed(Dictionary<string, string> list, string name, string stored) =>
        list.TryGetValue(name, out string? hash) && hash == SHA256Encryption.SHA256HashString(stored);

    private static string? LoadSpare(string name) => SpareAssets.Find(BuiltInFolder + name + ".txt") is { } stored ? Decipher(name, stored) : null;

    private static string? Decipher(string name, string stored)
    {
        try
        {
            using var cipher = new SimpleAes();
            return cipher.Decrypt(stored);
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            Log.Error($"Table {name} can't be deciphered: {e.Message}");
            return null;
        }
    }

    private static string? ReadRemoteFile(string name)
    {
        if (RemotePath(name) is not { } path || !File.Exists(path))
            return null;
        try
        {
            return File.ReadAllText(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The downloaded table {name} can't be read: {e.Message}");
            return null;
        }
    }

    private static void Write(string name, string text)
    {
        string path = RemotePath(name) ?? throw new IOException($"There is no place for a downloaded table '{name}'.");
        DataFolder.Replace(path, Encoding.UTF8.GetBytes(text));
    }

    /// <summary>Null while no data folder is open.</summary>
    private static string? RemotePath(string name) => DataFolder.Path is { } folder ? Path.Combine(folder, name + RemoteEnding) : null;
}
