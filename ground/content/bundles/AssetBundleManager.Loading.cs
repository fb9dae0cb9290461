using System;
using System.Collections.Generic;
using System.IO;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>Loads and unloads bundles, and cancels loads.</summary>
public static partial class AssetBundleManager
{
    /// <summary>Seconds without progress after which a download counts as stuck. Each frame counts as <see cref="Time.fixedDeltaTime"/>.</summary>
    private const float HangTimeLimit = 5f;

    private const string LocalBundles = "AssetBundles/LocalBundles/";

    private static AssetBundleInfo? currentlyDownloadedItem;

    /// <summary>A load begins. Not raised for callers that only join a load under way.</summary>
    public static event Action<AssetBundleInfo>? BundleDownloadRequestedEvent;

    public static event Action<string>? BundleUnloadedEvent;

    public static event Action? CacheClearedEvent;

    /// <summary>A download has made no progress for a while. It goes on, unless a listener cancels it.</summary>
    public static event Action<string>? DownloadHangedEvent;

    /// <summary>Progress of the load that was begun last.</summary>
    public static float CurrentItemProgress => currentlyDownloadedItem?.DownloadProgress ?? 0f;

    /// <summary>Loads a bundle. If the bundle is unknown or already loaded, returns null and never calls back.</summary>
    public static Routine? LoadAssetBundle(string id, Action? onComplete = null)
    {
        if (GetBundleInfo(id) is not { assetBundle: null } info)
            return null;
        bool joins = info.isBeingDownloaded;
        Routine? routine = onComplete == null
            ? StaticCoroutineAnchor.StartCoro(Load(info))
            : StaticCoroutineAnchor.StartCoroWithCallback(Load(info), onComplete);
        if (info.isBeingDownloaded)
        {
            info.loadCoroutine = routine;
            if (!joins)
                info.loader = routine;
        }
        return routine;
    }

    public static void FinalizeDownload(AssetBundleInfo info, AssetBundle? bundle, string? error)
    {
        CompleteInHistory(info.id, error);
        info.isBeingDownloaded = false;
        info.CleanLoadOps();
        if (!string.IsNullOrEmpty(error))
            return;
        info.assetBundle = bundle;
        info.downloadProgress = 1f;
    }

    public static void CancelDownload(string id)
    {
        if (GetBundleInfo(id) is { } info)
            CancelDownload(info);
    }

    public static void CancelDownload(AssetBundleInfo info)
    {
        if (!info.isBeingDownloaded)
            return;
        StaticCoroutineAnchor.StopCoro(info.loader);
        StaticCoroutineAnchor.StopCoro(info.loadCoroutine);
        FinalizeDownload(info, null, "Cancelled");
    }

    public static void CancelAllDownloads()
    {
        foreach (AssetBundleInfo info in Config.bundleInfos.Values)
            CancelDownload(info);
    }

    public static void Unload(string id, bool allObjects)
    {
        if (GetBundleInfo(id) is { } info)
            Unload(info, allObjects);
    }

    /// <summary>With <c>allObjects</c>, the objects that were made from the bundle are destroyed, too.</summary>
    public static void Unload(AssetBundleInfo info, bool allObjects)
    {
        if (info.assetBundle == null)
            return;
        info.assetBundle.Unload(allObjects);
        info.assetBundle = null;
        BundleUnloadedEvent?.Invoke(info.id);
    }

    public static void UnloadAll(bool allObjects, bool clearLoadProgress)
    {
        foreach (AssetBundleInfo info in Config.bundleInfos.Values)
        {
            Unload(info, allObjects);
            if (clearLoadProgress)
                info.ClearLoadProgress();
        }
    }

    public static void ClearCache()
    {
        UnloadAll(allObjects: false, clearLoadProgress: true);
        if (BundleCache.Clear())
            CacheClearedEvent?.Invoke();
    }

    private static IEnumerator<Wait> Load(AssetBundleInfo info)
    {
        if (info.isBeingDownloaded)
        {
            while (info.isBeingDownloaded)
                yield return null;
            yield break;
        }
        BundleDownloadRequestedEvent?.Invoke(info);
        currentlyDownloadedItem = info;
        info.isBeingDownloaded = true;
        AddToHistory(info.id);
        if (info.isLocal)
        {
            (AssetBundle? bundle, string? error) = LoadLocal(info.id);
            FinalizeDownload(info, bundle, error);
            yield break;
        }
        IEnumerator<Wait> steps = Download(info);
        while (steps.MoveNext())
            yield return steps.Current;
    }

    private static (AssetBundle? Bundle, string? Error) LoadLocal(string id)
    {
        // Ids also come from downloaded documents. None may lead to another folder.
        string asset = LocalBundles + id + ".zip";
        if (!DataFolder.IsPlainName(id) || !Assets.Exists(asset))
            return (null, "No local bundle");
        byte[] bytes = Assets.Bytes(asset);
        if (bytes.Length == 0)
            return (null, "Empty local data");
        try
        {
            return (AssetBundle.Load(bytes), null);
        }
        catch (InvalidDataException e)
        {
            return (null, e.Message);
        }
    }

    private static IEnumerator<Wait> Download(AssetBundleInfo info)
    {
        float hangTime = 0f;
        float lastProgress = 0f;
        bool reported = false;
        BundleRequest request = info.loadOp = new BundleRequest(Config.GetUrl(info.id), info.version);
        while (!request.IsDone)
        {
            float progress = request.Progress;
            if (!AreClose(progress, lastProgress))
            {
                hangTime = 0f;
                reported = false;
            }
            else
            {
                hangTime += Time.fixedDeltaTime;
            }
            lastProgress = progress;
            // Once everything has arrived, only the opening of the bundle is left.
            if (hangTime > HangTimeLimit && !reported && !AreClose(progress, 1f))
            {
                reported = true;
                DownloadHangedEvent?.Invoke(info.id);
            }
            yield return null;
        }
        FinalizeDownload(info, request.Bundle, request.Error);
    }

    private static bool AreClose(float a, float b) => MathF.Abs(a - b) <= 1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b));
}
