using System;
using System.IO;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>The downloaded bundles in the player's data folder: one file for each address, with its latest version.</summary>
public static class BundleCache
{
    private const string Ending = ".zip";

    /// <summary>Whether there is a data folder. Without one, nothing is kept and every load downloads the bundle again.</summary>
    public static bool IsReady => Folder != null;

    /// <summary>Bytes on disk.</summary>
    public static long SpaceOccupied
    {
        get
        {
            long sum = 0;
            foreach (FileInfo file in Files())
                sum += file.Exists ? file.Length : 0;
            return sum;
        }
    }

    /// <summary>The bytes that the cache could use: free space on the disk, and the space that it already uses.</summary>
    public static long MaximumSpace => IsReady ? new DriveInfo(DataFolder.Path!).AvailableFreeSpace + SpaceOccupied : 0;

    private static string? Folder => DataFolder.Path is { } path ? Path.Combine(path, "bundles") : null;

    public static bool Has(string url, int version) => PathOf(url, version) is { } path && File.Exists(path);

    /// <summary>Deletes everything; false if a file could not be deleted.</summary>
    public static bool Clear()
    {
        try
        {
            foreach (FileInfo file in Files())
                file.Delete();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn("The downloaded bundles can't be deleted: " + e.Message);
            return false;
        }
    }

    /// <summary>The file of a bundle. The address is hashed, because a file name can't contain '/'.</summary>
    internal static string? PathOf(string url, int version) =>
        Folder is { } folder ? Path.Combine(folder, $"{NameOf(url)}-{version}{Ending}") : null;

    /// <summary>Opens a bundle from the cache. A damaged one is deleted, so that the next load downloads it again.</summary>
    internal static AssetBundle Open(string path)
    {
        try
        {
            return AssetBundle.Load(File.ReadAllBytes(path));
        }
        catch (InvalidDataException)
        {
            File.Delete(path);
            throw;
        }
    }

    /// <summary>Opens a downloaded bundle. If it is whole, it replaces the older version in the cache.</summary>
    internal static AssetBundle Keep(byte[] archive, string? path)
    {
        AssetBundle bundle = AssetBundle.Load(archive);
        if (path == null)
            return bundle;
        try
        {
            string folder = Path.GetDirectoryName(path)!;
            Directory.CreateDirectory(folder);
            DataFolder.Replace(path, archive);
            string name = Path.GetFileName(path);
            foreach (string older in Directory.GetFiles(folder, name[..(name.IndexOf('-') + 1)] + "*"))
            {
                if (older != path)
                    File.Delete(older);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn("A downloaded bundle is not kept: " + e.Message);
        }
        return bundle;
    }

    private static string NameOf(string url) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url)).AsSpan(0, 16));

    private static FileInfo[] Files() =>
        Folder is { } folder && Directory.Exists(folder) ? new DirectoryInfo(folder).GetFiles() : [];
}
