using System;
using System.Collections.Generic;
using System.IO;
using Engine;

/// <summary>Downloads pictures for events once, and keeps them in the player's folder.</summary>
public sealed class ImageDownloader : Component
{
    private const string Folder = "LiveOpsData";
    private const double TimeoutSeconds = 20.0;
    private const int LargestPicture = 4 * 1024 * 1024;

    private static ImageDownloader? instance;

    public static ImageDownloader Instance => Life.Alive(instance) ? instance! : instance = SceneObject.Surviving<ImageDownloader>();

    /// <summary>Downloads a picture, unless it is there already. The address is that of its folder, and ends with a slash.</summary>
    public static IEnumerator<Wait> DownloadImage(string filename, string url)
    {
        if (PathOf(filename) is not { } path || File.Exists(path))
            yield break;
        WebRequest request = new WebRequest(url + filename) { Timeout = TimeoutSeconds, Largest = LargestPicture }.Send();
        yield return request;
        if (request.Succeeded && Photograph.Read(request.Bytes) != null)
            DataFolder.Keep(Path.Combine(Folder, filename), request.Bytes);
    }

    /// <summary>Returns null if the file is missing or isn't a picture.</summary>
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

    /// <summary>The path for a file name; null if the name could lead to another folder. Names come from the web.</summary>
    private static string? PathOf(string filename)
    {
        bool isPlain = filename.Length is > 0 and <= 100 && filename[0] != '.' && Path.GetFileName(filename) == filename && filename.IndexOfAny(Path.GetInvalidFileNameChars()) < 0;
        return isPlain && DataFolder.Path is { } folder ? Path.Combine(folder, Folder, filename) : null;
    }
}
