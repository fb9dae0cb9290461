using System;
using System.Collections.Concurrent;
using System.IO;

namespace Engine;

/// <summary>The files that come with the game, named by their path below its "assets" folder.</summary>
public static class Assets
{
    private static readonly ConcurrentDictionary<string, (DateTime Written, object Value)> kept = [];

    private static string? folder;

    /// <summary>The folder beside the game's program. Tools and tests find it in one of the folders above their own.</summary>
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

    /// <summary>Reads a large file once and keeps the result until the file changes. Callers must not change the result.</summary>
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

    /// <summary>Opens a file without locking it for other programs, since a music file stays open while it plays.</summary>
    internal static Stream OpenFile(string path) => new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);

    /// <summary>The path of an asset. Names may come from tables and documents, so a name that leads out of the folder is refused.</summary>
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
                // Windows may have started the game by the short name of its folder (like PASSIN~1). GetFullPath returns the long one.
                return Path.GetFullPath(here);
        }
        throw new DirectoryNotFoundException($"The game's assets folder is missing beside {AppContext.BaseDirectory}");
    }
}
