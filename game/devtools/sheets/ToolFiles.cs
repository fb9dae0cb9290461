using System;
using System.IO;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>The spreadsheet tool's own files. They are in the developer's data folder, since all players get what is in assets.</summary>
internal static class ToolFiles
{
    public static string Folder => DataFolder.Path is { } path
        ? Path.Combine(path, "Quorvi", "GoogleDriveAccess") + "/"
        : throw new InvalidOperationException("The spreadsheet tool keeps files: give the game a data folder.");

    /// <summary>Reads a file below the folder; null if there is none. A name with ".." can't lead out of the folder.</summary>
    public static byte[]? Read(string name)
    {
        string path = Path.GetFullPath(Folder + name);
        return path.StartsWith(Path.GetFullPath(Folder), StringComparison.Ordinal) && File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    /// <summary>Reads a key file. On Linux and macOS, no other user of the computer can read the file from then on.</summary>
    public static byte[]? ReadKey(string name)
    {
        byte[]? key = Read(name);
        if (key != null && !OperatingSystem.IsWindows())
            File.SetUnixFileMode(Folder + name, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        return key;
    }
}
