using System;
using System.IO;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>The tool's own files, in the developer's data folder: whatever lies among the assets goes to every player.</summary>
internal static class ToolFiles
{
    public static string Folder => DataFolder.Path is { } path
        ? Path.Combine(path, "Quorvi", "GoogleDriveAccess") + "/"
        : throw new InvalidOperationException("The spreadsheet tool keeps files: give the game a data folder.");

    /// <summary>A file below the folder, also if its name comes from a document; null if there is none.</summary>
    public static byte[]? Read(string name)
    {
        string path = Path.GetFullPath(Folder + name);
        return path.StartsWith(Path.GetFullPath(Folder), StringComparison.Ordinal) && File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    /// <summary>The same for a key, which from then on only its owner can read.</summary>
    public static byte[]? ReadKey(string name)
    {
        byte[]? key = Read(name);
        if (key != null && !OperatingSystem.IsWindows())
            File.SetUnixFileMode(Folder + name, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        return key;
    }
}
