using System;
using System.IO;
using System.Text;

namespace Engine;

/// <summary>Where the player's own files are: settings, downloads, the log. Another folder is another player.</summary>
public static class DataFolder
{
    /// <summary>Null while nothing is kept on disk, as in tests and tools.</summary>
    public static string? Path { get; private set; }

    /// <summary>Whether nothing can be written there, or only over a save that can't be read: the game plays, but the next start knows nothing of it.</summary>
    public static bool IsClosed { get; private set; }

    /// <summary>The folder that the system means for a game of this name.</summary>
    public static string Usual(string game) => System.IO.Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), game);

    /// <summary>Takes the folder and loads the settings that are in it.</summary>
    public static void Open(string path)
    {
        Path = System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(path));
        SettingsFile settings = SettingsFile.Open(Path);
        Settings.Store = settings;
        Secrets.Reset();
        IsClosed = settings.IsBlocked || !CanWrite(Path);
    }

    /// <summary>Whether a name from outside may become that of a file: it leads to no other folder.</summary>
    public static bool IsPlainName(string name) => name.Length > 0 && name is not ("." or "..") && name.AsSpan().IndexOfAny('/', '\\', ':') < 0;

    /// <summary>Writes a file so that it is there whole or as it was, whenever the process ends.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> content, string? backup = null)
    {
        string beside = path + ".new";
        // One that is there would keep its rights.
        File.Delete(beside);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, BufferSize = 0 };
        // What is saved leads to the player's account: it is nobody else's business.
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(beside, options))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        if (backup != null && File.Exists(path))
            File.Move(path, backup, overwrite: true);
        File.Move(beside, path, overwrite: true);
    }

    /// <summary>A small text that the game keeps there beside the settings; empty if there is none.</summary>
    public static string ReadText(string name)
    {
        try
        {
            return Path != null && System.IO.Path.Combine(Path, name) is { } path && File.Exists(path) ? File.ReadAllText(path) : "";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{name} can't be read: {e.Message}");
            return "";
        }
    }

    /// <summary>Keeps such a text. A disk that is full or closed costs the text, never the game.</summary>
    public static void KeepText(string name, string text)
    {
        if (Path == null)
            return;
        try
        {
            string path = System.IO.Path.Combine(Path, name);
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
            Replace(path, Encoding.UTF8.GetBytes(text));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{name} can't be kept: {e.Message}");
        }
    }

    internal static void Reset()
    {
        Path = null;
        IsClosed = false;
    }

    /// <summary>Rights alone don't tell: the whole disk may be for reading only.</summary>
    private static bool CanWrite(string folder)
    {
        try
        {
            string path = System.IO.Path.Combine(folder, "probe");
            File.WriteAllBytes(path, []);
            File.Delete(path);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn("Nothing can be kept: " + e.Message);
            return false;
        }
    }
}
