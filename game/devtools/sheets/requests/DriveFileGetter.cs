using System;
using System.Text.Json;

namespace Quorvi.GoogleDriveAccess;

/// <summary>Asks the document service which files there are.</summary>
public sealed class DriveFileGetter : MonoSingleton<DriveFileGetter>
{
    public static string GetFilesUrl => ServiceAddresses.Files;

    public void GetFileList(Action<string>? OnComplete, Action<string>? OnFailure) =>
        Requester.Instance.StartRequest<AuthorizedRequest>(GetFilesUrl, OnComplete, OnFailure);

    /// <summary>Reads the service's answer; null if it can't be read.</summary>
    public DriveFileList? FileListCompleted(string response)
    {
        try
        {
            return JsonSerializer.Deserialize(response, DriveFileListJson.Default.DriveFileList);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
