using System;
using System.IO;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>Fetches sheets.</summary>
public sealed partial class TSVManager
{
    /// <summary>Fetches a sheet. If that fails, the earlier text stays. Does nothing for a name that isn't on the list.</summary>
    public static void DownloadTSV(string internalName, Action? onSuccess, Action? onFailure)
    {
        if (Files[internalName] is not { } file)
            return;
        file.status = FileUpdateStatus.Working;
        Requester.Instance.StartRequest<AuthorizedRequest>(
            GetUrlForTSV(file.id, file.gid),
            data => Instance.OnDownloadSuccess(file, data, onSuccess, onFailure),
            _ => OnDownloadFailure(file, onFailure),
            progress => file.progress = progress);
    }

    public void SaveTSV(string internalName, string tsvText)
    {
        FileHelper.WriteAllText(GetTSVPath(internalName, external: true), tsvText);
        if (files[internalName] is { } file)
            file.modifiedDate = Clock.Now;
        Save();
    }

    /// <summary>Copies a fetched table to the folder <see cref="TSVFileList.editorTSVStorageOverride"/>, if that is set.</summary>
    public void SaveToProject(string internalName)
    {
        if (files.editorTSVStorageOverride.Length > 0 && ReadTSV(internalName) is { } table)
            FileHelper.WriteAllText(Path.Combine(files.editorTSVStorageOverride, internalName + ".tsv"), table.ReplaceLineEndings("\n").TrimEnd('\n') + "\n");
    }

    private static void OnDownloadFailure(TSVFile file, Action? finishAction)
    {
        file.status = FileUpdateStatus.Error;
        finishAction?.Invoke();
    }

    private void OnDownloadSuccess(TSVFile file, string data, Action? finishAction, Action? onFailure)
    {
        try
        {
            SaveTSV(file.internalName, data);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{GetTag()}{file.internalName} can't be kept: {e.Message}");
            OnDownloadFailure(file, onFailure);
            return;
        }
        file.status = FileUpdateStatus.Ready;
        finishAction?.Invoke();
    }
}
