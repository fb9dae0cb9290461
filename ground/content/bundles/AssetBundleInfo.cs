using System.Collections.Generic;
using System.Text.Json.Serialization;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>One bundle: what the configuration says of it, and how far it is loaded.</summary>
public sealed class AssetBundleInfo
{
    public string id = "";

    /// <summary>With the address it names one entry of the download cache.</summary>
    public int version;

    /// <summary>Empty: the main address of the configuration and the id.</summary>
    public string url = "";

    public int sizeInKB;
    public uint crc;

    /// <summary>They group bundles that are needed together.</summary>
    public List<string?>? tags = [];

    /// <summary>The ids of the bundles that this one needs.</summary>
    public List<string>? deps;

    /// <summary>It came with the game.</summary>
    public bool isLocal;

    [JsonIgnore]
    public AssetBundle? assetBundle;

    [JsonIgnore]
    public bool isBeingDownloaded;

    [JsonIgnore]
    public float downloadProgress;

    /// <summary>In kilobytes.</summary>
    [JsonIgnore]
    public float bytesDownloaded;

    /// <summary>The download under way; local bundles have none.</summary>
    [JsonIgnore]
    public BundleRequest? loadOp;

    /// <summary>The latest routine that asked for the bundle; it may only wait for the one that loads it.</summary>
    [JsonIgnore]
    public Routine? loadCoroutine;

    /// <summary>The routine that really loads it.</summary>
    [JsonIgnore]
    internal Routine? loader;

    public AssetBundleInfo()
    {
    }

    public AssetBundleInfo(string url, int version)
    {
        this.url = url;
        this.version = version;
    }

    [JsonIgnore]
    public float DownloadProgress => loadOp == null ? downloadProgress : downloadProgress = loadOp.Progress;

    [JsonIgnore]
    public float KBDownloaded => loadOp == null ? bytesDownloaded : bytesDownloaded = loadOp.Progress * sizeInKB;

    /// <summary>Takes over where a newer record finds the bundle. Tags and dependencies stay, and no version ever falls.</summary>
    public void MergeWith(AssetBundleInfo other)
    {
        if (other.version < version)
            return;
        version = other.version;
        url = other.url;
        sizeInKB = other.sizeInKB;
        isLocal = other.isLocal;
    }

    public AssetBundleInfo Clone() => (AssetBundleInfo)MemberwiseClone();

    public void CleanLoadOps()
    {
        if (loadOp != null)
        {
            // How far it came stays on show.
            downloadProgress = DownloadProgress;
            bytesDownloaded = KBDownloaded;
            loadOp.Abort();
            loadOp = null;
        }
        loadCoroutine = loader = null;
    }

    public void ClearLoadProgress() => downloadProgress = bytesDownloaded = 0f;

    public bool HasDependencies() => deps is { Count: > 0 };

    public override string ToString() =>
        $"[AssetBundleInfo: assetBundle={(assetBundle == null ? "NULL" : "REF OK")}, version={version}, id={id} tags={AssetBundleHelper.ToPrintableString(tags)} dl={isBeingDownloaded}]";
}
