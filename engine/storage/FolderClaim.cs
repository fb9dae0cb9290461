using System;
using System.IO;

namespace Engine;

/// <summary>Holds a player's folder for one running game: a second one would save over its progress.</summary>
internal sealed class FolderClaim : IDisposable
{
    private const string Name = "running";

    private readonly FileStream? file;

    private FolderClaim(FileStream? file) => this.file = file;

    /// <summary>Null if another game runs with this folder. The system ends the claim of a process that was killed.</summary>
    public static FolderClaim? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new FolderClaim(new FileStream(Path.Combine(folder, Name), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Where nothing can be written, nothing can be written over.
            return IsInUse(e) ? null : new FolderClaim(null);
        }
    }

    public void Dispose() => file?.Dispose();

    /// <summary>What Windows, Linux and macOS answer for a file that somebody else holds.</summary>
    private static bool IsInUse(Exception e) => (e.HResult & 0xFFFF) == (OperatingSystem.IsWindows() ? 32 : OperatingSystem.IsMacOS() ? 35 : 11);
}
