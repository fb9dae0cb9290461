/*
 * Runs the loading flow: wait for the cache, load the config, see which initial bundles are
 * missing, check the connection and fetch them one after another. OnStartRoutine starts it, and
 * the download buttons start LoadBundles again after it stopped in one of the failure states.
 * While isDownloadingBundles is set, OnStep moves the progress bar. A hang reported by the manager
 * stops all routines and resets the screen. Loading the next scene or a sample asset runs in
 * routines of its own.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Quorvi.AssetBundles.Example;

/// <summary>Shows how a game would use the bundles: a loading screen that fetches what is missing and shows what went wrong.</summary>
public sealed partial class MainLoader : Component
{
    public const string SceneName = "AssetBundleExample";

    private const string InitialTag = "initial";
    private const string SceneTag = "scene1";
    private const string NextScene = "AssetBundleExampleScene";
    private const string SampleBundle = "somebundle1";

    public SceneObject downloadButton = null!;
    public SceneObject download3GButton = null!;
    public SceneObject downloadSpinner = null!;
    public SceneObject initialBundlesLoadedGroup = null!;
    public Label waitLabel = null!;
    public ProgressBar progressBar = null!;

    /// <summary>
    /// Empty until LoadBundles fills it. An empty list counts as fully cached, so
    /// AreInitialBundlesCached tells something only after that.
    /// </summary>
    private List<string> initialBundleList = [];

    /// <summary>The number of the initial bundle that is being loaded, from 1. Cached bundles count, too.</summary>
    private int currentBundleNumber;
    /// <summary>
    /// Consent for one download. It is cleared once LoadBundles has passed its checks, so it
    /// outlasts an attempt that stopped earlier, such as one without a connection.
    /// </summary>
    private bool allowedDownloadViaCarrier;
    private bool isDownloadingBundles;

    public static string GetTag() => "[AssetBundleExample/MainLoader] ";

    /// <summary>
    /// A config that is already OK is kept and not fetched again.
    /// </summary>
    public void DownloadButtonAction() => StartRoutine(LoadBundles(!AssetBundleManager.IsConfigFileOK(), AssetBundlesLoaded));

    public void Download3GButtonAction()
    {
        // Must come before the routine starts, because LoadBundles checks it there.
        allowedDownloadViaCarrier = true;
        DownloadButtonAction();
    }

    public void LoadSceneButtonAction() => StartRoutine(LoadNextScene());

    public void LoadSomeAssetFromBundleAction() => StartRoutine(LoadSomeAsset());

    public void ClearCachedBundlesAction() => AssetBundleManager.ClearCache();

    public bool AreInitialBundlesCached() => GetBundlesToDownloadCount() == 0;

    public int GetBundlesToDownloadCount() => GetBundlesToDownload().Count;

    public List<string> GetBundlesToDownload() => initialBundleList.FindAll(static id => !AssetBundleManager.IsCached(id));

    protected override void OnCreated()
    {
        // The delegate is null unless the debug list was registered, and then nothing is shown.
        AssetBundleManager.DebugListToggle?.Invoke(true);
        AssetBundleManager.DebugUseLocalConfig = true;
        AssetBundleManager.ConfigURL = "";
    }

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        AssetBundleManager.DownloadHangedEvent += DownloadHanged;
        // Checks once per frame. LoadBundles asks what is cached, so it has to wait for the cache.
        while (!BundleCache.IsReady)
            yield return null;
        initialBundlesLoadedGroup.Active = false;
        yield return StartRoutine(LoadBundles(loadConfig: true, AssetBundlesLoaded));
    }

    protected override void OnStep()
    {
        if (isDownloadingBundles)
            progressBar.SetProgress(AssetBundleManager.CurrentItemProgress);
    }

    protected override void OnDestroyed() => AssetBundleManager.DownloadHangedEvent -= DownloadHanged;

    private void DownloadHanged(string id)
    {
        // Comes first, so that no waiting routine goes on to the next bundle or overwrites the
        // message. Stopped routines never reach their own last lines, so the flag and the spinner
        // are reset here.
        StopAllRoutines();
        isDownloadingBundles = false;
        downloadSpinner.Active = false;
        AssetBundleManager.CancelDownload(id);
        SetForNoConnection();
    }

    private IEnumerator<Wait> LoadConfig()
    {
        downloadSpinner.Active = true;
        // Without internet the download is skipped and the routine simply ends. It reports no
        // result; LoadBundles asks IsConfigFileOK itself.
        if (ConnectionState.IsInternetAvailable())
        {
            yield return StartRoutine(AssetBundleManager.DownloadConfigFile());
            if (!AssetBundleManager.IsConfigFileOK())
                yield return new WaitForSeconds(0.1f);
        }
        downloadSpinner.Active = false;
    }

    private IEnumerator<Wait> LoadBundles(bool loadConfig, Action onSuccess)
    {
        downloadButton.Active = download3GButton.Active = false;
        waitLabel.Text = "Working ...";
        if (loadConfig)
            yield return StartRoutine(LoadConfig());
        initialBundleList = AssetBundleManager.GetBundleIdsByTag(InitialTag);
        currentBundleNumber = 0;
        // Checked before the config and the connection, so a player who has every bundle gets
        // through offline.
        if (AreInitialBundlesCached())
        {
            onSuccess();
            yield break;
        }
        if (!AssetBundleManager.IsConfigFileOK())
        {
            SetForBadConfig();
            yield break;
        }
        if (!ConnectionState.IsInternetAvailable())
        {
            SetForNoConnection();
            yield break;
        }
        // Reached only with a good config and a connection. The player has to press the 3G button,
        // which sets the flag and starts this routine again.
        if (ConnectionState.IsInternetViaCarrier() && !allowedDownloadViaCarrier)
        {
            SetForNeedDownloadViaCarrier();
            yield break;
        }
        allowedDownloadViaCarrier = false;
        yield return StartRoutine(DownloadInitialBundles());
        // The download routine returns no outcome, so the cache decides whether it succeeded.
        if (AreInitialBundlesCached())
            onSuccess();
        else
            SetForNoConnection();
    }

    private IEnumerator<Wait> DownloadInitialBundles()
    {
        isDownloadingBundles = true;
        downloadSpinner.Active = true;
        foreach (string id in initialBundleList)
        {
            // Counts before the cache check. If the first of three bundles is cached, the first
            // message reads (2/3).
            currentBundleNumber++;
            yield return StartRoutine(DownloadBundleIfNotCached(id));
        }
        downloadSpinner.Active = false;
        isDownloadingBundles = false;
    }

    private IEnumerator<Wait> DownloadBundleIfNotCached(string id)
    {
        if (AssetBundleManager.IsCached(id))
        {
            yield return null;
            yield break;
        }
        waitLabel.Text = $"Downloading additional data ({currentBundleNumber}/{initialBundleList.Count}): {id}";
        yield return AssetBundleManager.LoadAssetBundle(id);
    }

    private IEnumerator<Wait> LoadNextScene()
    {
        foreach (string id in AssetBundleManager.GetBundleIdsByTag(SceneTag))
        {
            // Bundles already in memory are passed over, and the others load one at a time. The
            // scene follows last because BuildNext only looks for a loaded bundle.
            if (AssetBundleManager.GetAssetBundle(id, ignoreDependencies: true) == null)
                yield return AssetBundleManager.LoadAssetBundle(id);
        }
        Scenes.Load(NextScene);
    }

    private IEnumerator<Wait> LoadSomeAsset()
    {
        yield return AssetBundleManager.LoadAssetBundle(SampleBundle);
        if (AssetBundleManager.GetAssetBundle(SampleBundle, ignoreDependencies: true) is not { } bundle)
            yield break;
        if (ObjectTemplate.Load(bundle, "cube") is { } template)
        {
            // The camera stands about 300 units away here, so the cube has to be large. BuildNext
            // shows it from about 5 units without this scaling.
            template.LocalScale *= 100f;
            template.Position = Vector3.Zero;
            template.Create();
        }
        // Comes after Create, since the template is loaded from this bundle.
        AssetBundleManager.Unload(SampleBundle, allObjects: false);
    }
}
