using System.Collections.Generic;
using Engine;

namespace Quorvi.GoogleDriveAccess.UI;

/// <summary>The panel's list of all sheets.</summary>
public sealed class TSVFileItemList : Component
{
    public Template<TSVFileItem> listPrefab = null!;

    /// <summary>The rows' parent.</summary>
    public Transform anchor = null!;

    private readonly Dictionary<string, TSVFileItem> items = [];
    private TSVFileList fileList = [];

    public void Populate() => Populate(TSVManager.Files);

    public void Populate(TSVFileList fileList)
    {
        this.fileList = fileList;
        foreach (TSVFileItem item in items.Values)
            item.Object.Destroy();
        items.Clear();
        foreach ((string name, TSVFile file) in fileList)
        {
            TSVFileItem item = listPrefab.Create(anchor);
            item.Set(file);
            item.Setup(this);
            items.Add(name, item);
        }
    }

    public void Refresh()
    {
        foreach (string name in items.Keys)
            RefreshItem(name);
    }

    public void RefreshItem(string internalName)
    {
        if (fileList[internalName] is { } file && items.TryGetValue(internalName, out TSVFileItem? item))
            item.Set(file);
    }

    public void TSVRefreshRequestFor(string internalName) =>
        TSVManager.DownloadTSV(internalName, () => OnSuccess(internalName), () => OnFailure(internalName));

    public void ClearCache()
    {
        TSVManager.Instance.ClearCache();
        Populate();
    }

    protected override void OnStart() => Populate();

    /// <summary>Refreshes the rows every second, because "Update all tables" fetches sheets without refreshing their rows.</summary>
    protected override void OnEnabled() => CallEvery(1f, Refresh);

    private void OnSuccess(string internalName)
    {
        SetStatus(internalName, TSVFileItem.UpdateStatus.Ready);
        RefreshItem(internalName);
    }

    private void OnFailure(string internalName) => SetStatus(internalName, TSVFileItem.UpdateStatus.Error);

    private void SetStatus(string internalName, TSVFileItem.UpdateStatus status)
    {
        // The list may have been filled anew before the answer came.
        if (items.TryGetValue(internalName, out TSVFileItem? item))
            item.SetStatus(status);
    }
}
