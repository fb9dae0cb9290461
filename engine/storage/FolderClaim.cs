using System;
using System.IO;
using System.Text;

namespace Engine;

/// <summary>Reserves a player's folder for one running game. A second one would overwrite the progress of the first.</summary>
internal sealed class FolderClaim : IDisposable
{
    private const string Name = "running";

    /// <summary>A second start writes this file. The running game deletes it and brings its window to the front.</summary>
    private const string CallName = "called";

    private readonly FileStream? file;
    private readonly string call;

    private FolderClaim(FileStream? file, string folder)
    {
        this.file = file;
        call = Path.Combine(folder, CallName);
    }

    /// <summary>Reserves a folder. Returns null if another game runs with it. If a process is killed, the system releases its folder.</summary>
    public static FolderClaim? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new FolderClaim(new FileStream(Path.Combine(folder, Name), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // If nothing can be written here, a second game can't overwrite anything either.
            return IsInUse(e) ? null : new FolderClaim(null, folder);
        }
    }

    /// <summary>Sends a message to the game that runs with this folder. Returns whether that game has read the message.</summary>
    /// <param name="text">The message; may be empty.</param>
    /// <param name="wait">Waits for a moment. Returns false to give up.</param>
    public static bool Call(string folder, string text, Func<bool> wait)
    {
        string path = Path.Combine(folder, CallName);
        try
        {
            // The file has to appear with its whole text, since the running game may read it at any moment.
            DataFolder.Replace(path, Encoding.UTF8.GetBytes(text));
            while (File.Exists(path))
            {
                if (wait())
                    continue;
                File.Delete(path);
                return false;
            }
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Returns the message of a second start and deletes it; null if there is none.</summary>
    public string? TakeCall()
    {
        if (file == null || !File.Exists(call))
            return null;
        try
        {
            string text = File.ReadAllText(call);
            File.Delete(call);
            return text;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The file may be locked, or may just have been deleted. The next check looks again.
            return null;
        }
    }

    public void Dispose() => file?.Dispose();

    /// <summary>Whether this is the error that Windows, macOS or Linux reports for a file that another process has locked.</summary>
    private static bool IsInUse(Exception e) => (e.HResult & 0xFFFF) == (OperatingSystem.IsWindows() ? 32 : OperatingSystem.IsMacOS() ? 35 : 11);
}
