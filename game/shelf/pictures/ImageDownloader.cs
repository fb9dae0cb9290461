using System;
using System.Collections.Generic;
using System.IO;
using Engine;

/// <summary>Fetches pictures of events once and keeps them beside the save.</summary>
public sealed class ImageDownloader : Component
{
    private const string Folder = "LiveOpsData";
    private const double TimeoutSeconds = 20.0;
    private const int LargestPicture = 4 * 1024 * 1024;

    private static ImageDownloader? instance;

    public static ImageDownloader Instance => Life.Alive(instance) ? instance! : instance = SceneObject.Surviving<ImageDownloader>();

    /// <summary>Makes sure that a picture is kept; the address is that of its folder, with its last stroke.</summary>
    public static IEnumerator<Wait> DownloadImage(string filename, string url)
    {
        if (PathOf(filename) is not { } path || File.Exists(path))
            yield break;
        WebRequest request = new WebRequest(url + filename) { Timeout = TimeoutSeconds, Largest = LargestPicture }.Send();
        yield return request;
        if (request.Succeeded && Photograph.Read(request.Bytes) != null)
            Keep(path, request.Bytes);
    }

    /// <summary>Null when it isn't there or is no picture.</summary>
    public static Picture? LoadImage(string filename)
    {
        if (PathOf(filename) is not { } path || !File.Exists(path))
            return null;
        try
        {
            return Photograph.Read(File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"[ImageDownloader] {filename} can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>A disk that is full or closed costs the picture, which is fetched again the next time.</summary>
    private static void Keep(string path, byte[] picture)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            DataFolder.Replace(path, picture);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"[ImageDownloader] {Path.GetFileName(path)} can't be kept: {e.Message}");
        }
    }

    /// <summary>Names come from outside: only a plain one, which can't lead to another folder.</summary>
    private static string? PathOf(string filename)
    {
        bool isPlain = filename.Length is > 0 and <= 100 && filename[0] != '.' && Path.GetFileName(filename) == filename && filename.IndexOfAny(Path.GetInvalidFileNameChars()) < 0;
        return isPlain && DataFolder.Path is { } folder ? Path.Combine(folder, Folder, filename) : null;
    }
}
