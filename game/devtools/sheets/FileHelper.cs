using System.IO;
using System.Text;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>Reads, writes and deletes the spreadsheet tool's files.</summary>
public static partial class FileHelper
{
    public static string GetTag() => "[FileManager] ";

    /// <summary>Writes a file, and makes its folder if that is missing. If writing fails, the old file stays.</summary>
    public static void WriteAllText(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        DataFolder.Replace(path, Encoding.UTF8.GetBytes(text));
    }

    public static string ReadAllText(string path) => File.ReadAllText(path);

    public static bool DoesFileExist(string path) => File.Exists(path);

    /// <summary>Makes a copy beside the file. It replaces an older copy.</summary>
    public static void BackupFile(string path)
    {
        if (File.Exists(path))
            File.Copy(path, Path.ChangeExtension(path, null) + "_backup" + Path.GetExtension(path), overwrite: true);
    }

    /// <summary>Deletes everything in a folder. A link in it is deleted, never what it leads to.</summary>
    public static bool ClearDirectory(string path)
    {
        if (!Directory.Exists(path))
            return true;
        foreach (string file in Directory.GetFiles(path))
            File.Delete(file);
        foreach (string folder in Directory.GetDirectories(path))
            Directory.Delete(folder, recursive: true);
        return true;
    }
}
