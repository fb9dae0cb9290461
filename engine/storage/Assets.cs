using System;
using System.Collections.Concurrent;
using System.IO;

namespace Engine;

/// <summary>The files that come with the game, named by their path below its "assets" folder.</summary>
public static class Assets
{
    private static readonly ConcurrentDictionary<string, (DateTime Written, object Value)> kept = [];

    private static string? folder;

    /// <summary>Beside the game; a tool or test that runs elsewhere finds the folder of the repository it stands in.</summary>
    public static string Folder
    {
        get => folder ??= Find();
        set => folder = Path.GetFullPath(value);
    }

    public static bool Exists(string name) => File.Exists(PathOf(name));

    public static string Text(string name)
    {
        using var reader = new StreamReader(Open(name));
        return reader.ReadToEnd();
    }

    /// <summary>
    /// What was read from a large file, kept for as long as the file stays as it is: a game that begins anew in the same process needn't
    /// read it again. Nobody may change what comes back.
    /// </summary>
    public static T Once<T>(string name, Func<T> read)
        where T : class
    {
        string path = PathOf(name);
        DateTime written = File.GetLastWriteTimeUtc(path);
        if (!kept.TryGetValue(path, out (DateTime Written, object Value) known) || known.Written != written)
            kept[path] = known = (written, read());
        return (T)known.Value;
    }

    public static byte[] Bytes(string name)
    {
        using Stream stream = Open(name);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    public static Stream Open(string name)
    {
        string path = PathOf(name);
        if (!File.Exists(path))
            throw new FileNotFoundException($"There is no asset '{name}' in {Folder}.", path);
        return OpenFile(path);
    }

    /// <summary>Music is read while it plays: nobody else shall find its file locked.</summary>
    internal static Stream OpenFile(string path) => new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);

    /// <summary>Names may come from tables and documents: none leads out of the folder.</summary>
    internal static string PathOf(string name)
    {
        string path = Path.GetFullPath(Path.Combine(Folder, name));
        if (name.Length == 0 || !path.StartsWith(Folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ArgumentException($"'{name}' is no name of an asset: it leads out of the assets folder.");
        return path;
    }

    private static string Find()
    {
        for (string? at = AppContext.BaseDirectory; at != null; at = Path.GetDirectoryName(at))
        {
            string here = Path.Combine(at, "assets");
            if (Directory.Exists(here))
                // Windows may have started the game by a short name of its folder, and calls its files by long ones.
                return Path.GetFullPath(here);
        }
        throw new DirectoryNotFoundException($"The game's assets folder is missing beside {AppContext.BaseDirectory}");
    }
}
