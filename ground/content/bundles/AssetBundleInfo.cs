using System.Collections.Generic;
using System.Text.Json.Serialization;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>One bundle: what the configuration says of it, and how far it is loaded.</summary>
public sealed class AssetBundleInfo
{
    public string id = "";

    /// <summary>Together with the address, this is the key of an entry in the download cache.</summary>
    public int version;

    /// <summary>If this is empty, the bundle's address is made of the configuration's main address and the id.</summary>
    public string url = "";

    public int sizeInKB;
    public uint crc;

    /// <summary>Bundles that are needed together have a tag in common.</summary>
    public List<string?>? tags = [];

    /// <summary>The ids of the bundles that this one needs.</summary>
    public List<string>? deps;

    /// <summary>Whether the bundle comes with the game.</summary>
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

    /// <summary>The latest routine that asked for the bundle. If another one was already loading it, this one only waits.</summary>
    [JsonIgnore]
    public Routine? loadCoroutine;

    /// <summary>The routine that really loads the bundle.</summary>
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

    /// <summary>
    /// Takes over the version, address, size and <see cref="isLocal"/> from another record, unless that record is older. Tags and
    /// dependencies stay.
    /// </summary>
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
            // The progress is still shown, so keep it.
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
