/*
 * Starts and restarts the ad library and tells the game how far the start has come. Init removes
 * the objects of an earlier start, creates configHandler and starts SetConfigWhenReady, which
 * waits for the downloaded configuration and the age rating before InitAdMediationSource picks and
 * starts a network. From then on adSetterInitialized is true, and the methods that use adSetter
 * check it first. Meanwhile MarkSceneLoaded starts the countdowns in UpdateTimeouts, so that
 * IsInitFinished, which the game can poll, doesn't wait without limit for an interstitial or for
 * saved counters.
 */
using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Ads.Internal;

namespace Quorvi.Ads;

/// <summary>
/// Starts the ad library, keeps ads loaded, and raises their events. A game derives its ad manager from this class.
/// </summary>
public abstract partial class AdManagerBase<T> : Component
    where T : AdManagerBase<T>, new()
{
    public const string AdsLibVersion = "v2.4.4";

    /// <summary>
    /// The module is found by this text at run time, so the compiler doesn't notice if the type
    /// gets another name.
    /// </summary>
    private const string ModuleName = "Quorvi.Ads.Internal.HeyzapManager";

    private static T? instance;
    private static bool applicationIsQuitting;

    /// <summary>The network in use.</summary>
    internal IAdSetter? adSetter;

    private AgeTagManager? ageTagManager;
    private AdsListener? listener;
    private AdConfigHandler? configHandler;
    private Action<string, string>? customSaveDelegate;
    private Func<string, string>? customLoadDelegate;
    /// <summary>
    /// Set at the end of the network's start, later than adSetter itself. Check this flag, not
    /// adSetter, before requesting or showing an ad.
    /// </summary>
    private bool adSetterInitialized;
    private bool isUsingCustomPrefs;
    /// <summary>
    /// Seconds left to wait for the first interstitial. Only a value below zero counts as timed
    /// out.
    /// </summary>
    private float snrTimeoutLeft;
    private float customPrefsTimeoutLeft;

    /// <summary>
    /// Creates the manager on first use. Once applicationIsQuitting is set, the field is returned
    /// as it is, even if null, so a late call during shutdown creates no new object.
    /// </summary>
    public static T Instance => instance != null || applicationIsQuitting ? instance! : instance = SceneObject.Surviving<T>();

    /// <summary>How far <see cref="Init(AdParameters)"/> has come, from 0 to 1. The ad network starts later.</summary>
    public float InitProgress { get; private set; }

    /// <summary>Whether this version of the game shows ads at all.</summary>
    public virtual bool AdsEnabled => !AdHelper.currentAppVersionNoAds;

    /// <summary>Turns test ads and the library's log on or off. All other parameters stay.</summary>
    public static void SetTestMode(bool option)
    {
        // "with" creates a new record, so code that kept the earlier one still sees the old
        // values. The test flag must also be copied to AdHelper, which the next call does, while
        // Logger reads its flag anew for each message.
        AdParameters.current = AdParameters.current with { debugAdsEnabled = option, logsEnabled = option };
        AdUtils.SetDebugAdsSettings();
    }

    public static bool IsTestMode() => AdParameters.current.debugAdsEnabled;

    public static bool IsConnected() => AdHelper.IsConnected();

    public abstract void Init();

    /// <summary>Called when the race is loaded. From then on, the library's start may only take a limited time.</summary>
    public void MarkSceneLoaded()
    {
        if (configHandler == null)
            return;
        // Kept in the handler so that Init can find it after a restart and call this method again
        // for the new handler.
        configHandler.firstSceneLoaded = true;
        configHandler.downloader.StartRemoteTimeout();
        StartRoutine(UpdateTimeouts(configHandler));
    }

    /// <summary>Call it when the loader is finished. Switches from the entry interstitial to the ingame interstitial.</summary>
    public void MarkLoaderFinished()
    {
        if (!adSetterInitialized)
            return;
        // The switch has to come first, because IsInterstitialLoaded answers for the main
        // interstitial, which is the ingame one from here on.
        adSetter!.SwitchMainInterstitialToIngame();
        // The last condition holds if laterInterstitial is null or done. While that routine is
        // still pending, no request is added here.
        if (IsReadyForRequests() && !adSetter.IsInterstitialLoaded() && laterInterstitial is not { IsDone: false })
            EnqueueInterstitialRequest();
    }

    /// <summary>Lets the game itself save the library's counters. Must be called before the library is started.</summary>
    public void SetCustomPrefsMethods(Action<string, string> saveMethod, Func<string, string> loadMethod)
    {
        // Init reads these fields when it sets up the first handler. It also leaves the session
        // uncounted then, until MarkCustomPrefsReady is called.
        isUsingCustomPrefs = true;
        (customSaveDelegate, customLoadDelegate) = (saveMethod, loadMethod);
    }

    /// <summary>A game that saves the counters itself calls this as soon as they can be read.</summary>
    public void MarkCustomPrefsReady()
    {
        // Ends the wait in ArePrefsReadyOrTimedOut. With custom saving, the session is counted
        // here, so Init must have run before, and each further call would count another session.
        configHandler?.prefsReady = true;
        if (isUsingCustomPrefs)
            CountSession();
    }

    public void SetConfigUrl(string url)
    {
        if (!AdParameters.current.waitForConfigUrl || configHandler == null)
            return;
        // A malformed address is ignored, but the downloader starts anyway, because
        // SetConfigWhenReady waits for it to finish before it starts a network.
        if (Uri.IsWellFormedUriString(url, UriKind.RelativeOrAbsolute))
            configHandler.SetConfigUrl(url);
        configHandler.StartDownloader();
    }

    public void SetMaxAdContentRating(AdHelper.AdContentFiltering value)
    {
        AdHelper.AdContentFilteringVal = value;
        // Uses configHandler without a null check, so Init must have run. This can also queue an
        // interstitial.
        RefreshSubConfig();
    }

    /// <summary>Returns false as long as the start of the game has to wait for ads.</summary>
    public bool IsInitFinished() =>
        configHandler is { } handler && handler.IsConfigReady()
        && (!AdsEnabled || (IsInitialInterstitialCachedOrTimedOut() && ArePrefsReadyOrTimedOut() && IsConfigReadyOrTimedOut()));

    /// <summary>
    /// Without a delay, true as soon as the network has started. With one, true only after
    /// RequestInitialAds has run.
    /// </summary>
    public bool IsReadyForRequests() => adSetterInitialized && (!AdParameters.current.delayInitialRequests || isRequestingReady);

    /// <summary>Ask right before a video is offered, and again before it is shown.</summary>
    public virtual bool IsRewardedVideoReady() => IsConfigReadyOrTimedOut() && adSetterInitialized && IsConnected() && adSetter!.IsRewardedVideoLoaded();

    /// <summary>
    /// Speaks of the main interstitial, whether that is the entry or the ingame one. Testing
    /// adSetterInitialized before adSetter keeps the call from failing during the start.
    /// </summary>
    public bool IsInterstitialReady() => IsConfigReadyOrTimedOut() && adSetterInitialized && IsConnected() && adSetter!.IsInterstitialLoaded();

    /// <summary>
    /// Starts the library. The objects of an earlier start are removed first, because with them each video would count twice.
    /// </summary>
    protected void Init(AdParameters adParameters)
    {
        // Kept before TakeDown, because the new handler takes over from the old one further down.
        AdConfigHandler? last = configHandler;
        TakeDown();
        InitProgress = 0f;
        ageTagManager = Object.Add<AgeTagManager>();
        AdUtils.CheckPlatform();
        // Must be set before SetDebugAdsSettings, which reads the test flag from it.
        AdParameters.current = adParameters;
        InitProgress = 0.1f;
        AdUtils.SetDebugAdsSettings();
        InitProgress = 0.3f;
        configHandler = AdConfigHandler.Create(Transform);
        configHandler.currentLocale = LocaleGetter.GetLocale();
        // Applies the configuration that is at hand now. SetConfigWhenReady does the same again
        // after the download.
        SetConfig(configHandler.config);
        InitProgress = 0.7f;
        RefreshSubConfig();
        InitProgress = 0.8f;
        // A restart continues from the old handler and counts no new session. On a first start,
        // the session is counted at once, unless the game saves the counters itself and has yet to
        // report that they can be read.
        if (last != null)
            configHandler.ContinueFrom(last);
        else if (isUsingCustomPrefs)
            configHandler.SetCustomPrefsMethods(customSaveDelegate, customLoadDelegate);
        else
            CountSession();
        // TakeDown has stopped the countdowns of the earlier start, and the new handler doesn't
        // know yet that the scene is loaded.
        if (last is { firstSceneLoaded: true })
            MarkSceneLoaded();
        StartRoutine(SetConfigWhenReady(configHandler, ageTagManager));
        InitProgress = 1f;
    }

    /// <summary>
    /// An override should call the base method. Otherwise applicationIsQuitting stays false and
    /// Instance may create a new manager during shutdown.
    /// </summary>
    protected virtual void OnDestroyInternal() => applicationIsQuitting = true;

    protected override void OnDestroyed()
    {
        ForgetEvents();
        OnDestroyInternal();
    }

    private static void SetAdMediationSource(string? word)
    {
        // Case doesn't matter, so "AdMob" selects adMob. Null or an unknown word leaves the
        // current source in place.
        if ("admob".Equals(word, StringComparison.OrdinalIgnoreCase))
            AdHelper.MediationSrc = AdHelper.MediationSource.adMob;
        else if ("heyzap".Equals(word, StringComparison.OrdinalIgnoreCase))
            AdHelper.MediationSrc = AdHelper.MediationSource.heyzap;
    }

    private static void SetConfig(AdConfig config)
    {
        // Only stores the list. Whether the running version is in it is worked out later, in
        // InitAdMediationSource, so AdsEnabled doesn't change here.
        AdHelper.AppVersionNoAds = config.appVersionNoAds;
        SetAdMediationSource(config.mediationSwitch);
    }

    /// <summary>Takes the game's age rating from <see cref="AgeTagConfig"/>.</summary>
    private static void CheckESRB()
    {
        // A missing rating, or one that esrbToAge doesn't know, leaves the rating from the game's
        // own parameters in place.
        if (AgeTagManager.GetCurrentConfig()?.ESRB is { } rating && AgeTagManager.esrbToAge.ContainsKey(rating))
            AdParameters.current = AdParameters.current with { applicationContentRating = rating };
    }

    private void TakeDown()
    {
        // Routines are stopped first, because the request queue uses adSetter without a null check
        // and adSetter is set to null below.
        StopAllRoutines();
        ForgetEvents();
        ageTagManager?.Destroy();
        listener?.Destroy();
        configHandler?.downloader.Object.Destroy();
        configHandler?.Object.Destroy();
        adSetter = null;
        adSetterInitialized = requestingAds = isRequestingReady = false;
        // An entry left behind would make EnqueueAdRequest reject that kind of ad as a duplicate
        // after the restart.
        adRequestQueue.Clear();
    }

    private void CountSession()
    {
        configHandler!.LoadAdPrefs();
        configHandler.IncrementSessionCounter();
    }

    private bool IsConfigReadyOrTimedOut() => configHandler is { } handler && handler.IsConfigDownloaded();

    /// <summary>
    /// Zero, the field's value before any countdown, doesn't count as timed out. Until a countdown
    /// has passed it, only prefsReady ends this wait.
    /// </summary>
    private bool ArePrefsReadyOrTimedOut() => customPrefsTimeoutLeft < 0f || configHandler is { prefsReady: true };

    /// <summary>
    /// The wait ends in four cases: the time is up, an interstitial is ready, the configuration
    /// wants no entry interstitial, or the ingame interstitial is already the main one.
    /// </summary>
    private bool IsInitialInterstitialCachedOrTimedOut() =>
        snrTimeoutLeft < 0f || IsInterstitialReady() || (IsConfigReadyOrTimedOut() && !configHandler!.IsEntryInterstitialEnabled())
        || (adSetterInitialized && adSetter!.IsIngameInterstitialMain());

    private IEnumerator<Wait> UpdateTimeouts(AdConfigHandler handler)
    {
        snrTimeoutLeft = handler.config.snrTimeout;
        if (isUsingCustomPrefs)
            customPrefsTimeoutLeft = handler.config.customPrefsTimeout;
        while (true)
        {
            // Both answers are taken anew each frame, and a countdown runs only while its own wait
            // lasts. If the ad is ready after 2 of 5 seconds, about 3 stay on its clock while the
            // other goes on. A timeout of 0 still takes one frame to fall below zero.
            bool waitsForAd = !IsInitialInterstitialCachedOrTimedOut();
            bool waitsForPrefs = !ArePrefsReadyOrTimedOut();
            if (!waitsForAd && !waitsForPrefs)
                yield break;
            if (waitsForAd)
                snrTimeoutLeft -= Time.unscaledDeltaTime;
            if (waitsForPrefs)
                customPrefsTimeoutLeft -= Time.unscaledDeltaTime;
            yield return null;
        }
    }

    private IEnumerator<Wait> SetConfigWhenReady(AdConfigHandler handler, AgeTagManager ages)
    {
        while (!handler.downloader.IsFinished)
            yield return null;
        handler.RefreshConfig();
        ages.DownloadAndSetConfig(IsConnected);
        while (!AgeTagManager.isConfigSet)
            yield return null;
        // Must come before InitAdMediationSource, which reads the blocked versions and the chosen
        // network from AdHelper. CheckESRB likewise puts the rating into the parameters before the
        // network starts.
        SetConfig(handler.config);
        CheckESRB();
        RefreshSubConfig();
        InitAdMediationSource(handler);
    }

    private void InitAdMediationSource(AdConfigHandler handler)
    {
        AdUtils.SetLogSettings();
        // IndexOf gives -1 for a version that isn't listed. With 12 and 15 listed, version 15
        // gives 1 and ads are off. The method then returns without a network, adSetterInitialized
        // stays false, and IsInitFinished no longer waits for an ad.
        AdHelper.currentAppVersionNoAds = Array.IndexOf(AdHelper.AppVersionNoAds, VersionChecker.GetBundleVersionCode()) >= 0;
        if (AdHelper.currentAppVersionNoAds)
            return;
        listener = Object.Add<AdsListener>();
        // Must run before listener.Init: the choice can change AdHelper.MediationSrc, and the
        // listener reads that to decide which network to listen to. Both listeners are connected
        // before adSetter.Init, so events raised during the network's start aren't missed.
        adSetter = ChooseSetter();
        listener.Init();
        ListenForEvents();
        AdParameters ids = AdParameters.current;
        adSetter.Init(
            ids.appId, ids.entryInterstitialAdUnitId, ids.ingameInterstitialAdUnitId, ids.rewardedVideoAdUnitId,
            AdUtils.IsTablet() ? ids.tabletBannerAdUnitId : ids.phoneBannerAdUnitId);
        // Done before the first request, so that RequestInitialAds fetches the ingame interstitial
        // instead of one that won't be shown.
        if (!handler.IsEntryInterstitialEnabled())
            adSetter.SwitchMainInterstitialToIngame();
        adSetterInitialized = true;
        if (!ids.delayInitialRequests || triedDelayedRequestsWithNoSetter)
            RequestInitialAds();
    }

    private IAdSetter ChooseSetter()
    {
        if (DevGui.Enabled)
        {
            var mock = new MockAdSetter();
            mock.SetParent(Object);
            return mock;
        }
        if (AdHelper.MediationSrc == AdHelper.MediationSource.heyzap)
        {
            if (ModuleManager.InitModule(ModuleName))
                return ModuleManager.GetModuleIAdSetter()!;
            // Records the fallback in AdHelper too. Otherwise AdsListener would listen to the
            // module although AdMob delivers the ads.
            SetAdMediationSource("admob");
        }
        return new AdMobAdSetter();
    }
}
