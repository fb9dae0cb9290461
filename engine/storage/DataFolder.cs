using System;
using System.IO;
using System.Text;

namespace Engine;

/// <summary>The folder with the files of one player: settings, downloads, the log. With another folder, the game starts as another player.</summary>
public static class DataFolder
{
    /// <summary>Null while nothing is kept on disk, as in most tests and tools.</summary>
    public static string? Path { get; private set; }

    /// <summary>Whether nothing can be saved: the progress is then lost when the game ends. Checked only when the folder is opened.</summary>
    public static bool IsClosed { get; private set; }

    /// <summary>The system's usual data folder for a game of this name.</summary>
    public static string Usual(string game) => System.IO.Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), game);

    /// <summary>Uses this folder from now on, and loads the settings that are in it.</summary>
    public static void Open(string path)
    {
        Path = System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(path));
        SettingsFile settings = SettingsFile.Open(Path);
        Settings.Store = settings;
        Secrets.Reset();
        IsClosed = settings.IsBlocked || !CanWrite(Path);
    }

    /// <summary>Whether a name from outside can be used as a file name, without leading to another folder.</summary>
    public static bool IsPlainName(string name) => name.Length > 0 && name is not ("." or "..") && name.AsSpan().IndexOfAny('/', '\\', ':') < 0;

    /// <summary>Replaces a file. Even after a crash, the file is never half-written.</summary>
    /// <param name="backup">
    /// The file that gets the old content. With a backup, <paramref name="path"/> may be missing after a crash. The ".new" file is then complete.
    /// </param>
    public static void Replace(string path, ReadOnlySpan<byte> content, string? backup = null)
    {
        string beside = path + ".new";
        // Delete an old ".new" file instead of overwriting it: it would keep its access rights.
        File.Delete(beside);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, BufferSize = 0 };
        // With the saved values anybody could use the player's account, so only the owner may read them.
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

    /// <summary>Reads a small text file that the game keeps beside the settings. Returns "" if there is none.</summary>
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

    /// <summary>Writes a small text file beside the settings, as <see cref="Keep"/> does.</summary>
    public static void KeepText(string name, string text) => Keep(name, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes a small file beside the settings. If that fails, the old file stays and a warning is logged.</summary>
    public static void Keep(string name, ReadOnlySpan<byte> content)
    {
        if (Path == null)
            return;
        try
        {
            string path = System.IO.Path.Combine(Path, name);
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
            Replace(path, content);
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

    /// <summary>Writes a file as a test. Access rights don't tell enough, since the whole disk may be read-only.</summary>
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
            Log.Warn("Nothing can be saved: " + e.Message);
            return false;
        }
    }
}
