using System;
using System.IO;
using System.Text;

namespace Engine;

/// <summary>Holds a player's folder for one running game: a second one would save over its progress.</summary>
internal sealed class FolderClaim : IDisposable
{
    private const string Name = "running";

    /// <summary>A second start leaves this file; the running game takes it away and comes to the front.</summary>
    private const string CallName = "called";

    private readonly FileStream? file;
    private readonly string call;

    private FolderClaim(FileStream? file, string folder)
    {
        this.file = file;
        call = Path.Combine(folder, CallName);
    }

    /// <summary>Null if another game runs with this folder. The system ends the claim of a process that was killed.</summary>
    public static FolderClaim? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new FolderClaim(new FileStream(Path.Combine(folder, Name), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Where nothing can be written, nothing can be written over.
            return IsInUse(e) ? null : new FolderClaim(null, folder);
        }
    }

    /// <summary>Calls the game that holds this folder, and waits until it has heard; false if it doesn't answer.</summary>
    /// <param name="text">Something for the game; may be empty.</param>
    /// <param name="wait">Lets a moment pass; false once there were enough of them.</param>
    public static bool Call(string folder, string text, Func<bool> wait)
    {
        string path = Path.Combine(folder, CallName);
        try
        {
            // Whole at once: the game may look at any moment.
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

    /// <summary>What a second start has said since the last question; null if there was none.</summary>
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
            // Whoever calls may still hold it: the next question finds it, too.
            return null;
        }
    }

    public void Dispose() => file?.Dispose();

    /// <summary>What Windows, Linux and macOS answer for a file that somebody else holds.</summary>
    private static bool IsInUse(Exception e) => (e.HResult & 0xFFFF) == (OperatingSystem.IsWindows() ? 32 : OperatingSystem.IsMacOS() ? 35 : 11);
}
