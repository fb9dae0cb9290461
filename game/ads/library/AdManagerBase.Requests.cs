/*
 * Asks the ad network for ads and shows the loaded ones. Interstitials and videos go through
 * adRequestQueue: EnqueueAdRequest adds a kind and starts AdRequestQueueCoro if it is idle, and
 * that routine fetches one ad after another through adSetter until the queue is empty. Banners
 * skip the queue. The methods that show an interstitial first ask configHandler whether it is
 * allowed, and update its counters when one is shown. All of this depends on Init having created
 * configHandler and on adSetterInitialized, which is set once the network has started.
 */
using System.Collections.Generic;
using System.Text;
using Engine;

namespace Quorvi.Ads;

/// <content>Requests ads, one at a time, and shows them.</content>
public abstract partial class AdManagerBase<T>
{
    private const float SecondsToRequestInterstitialOnSuccess = 2f;
    private const float SecondsToRequestInterstitialOnFail = 10f;
    private const float SecondsToRequestVideoAdOnSuccess = 2f;
    private const float SecondsToRequestVideoAdOnFail = 10f;
    private const float SecondsToRequestBannerOnFail = 10f;

    /// <summary>The most seconds that the queue waits for an ad to load before it requests the next ad.</summary>
    private const float SecondsForRequestTimeout = 3f;
    /// <summary>
    /// The pause also follows the last request. The routine still counts as running then, so an ad
    /// queued during the pause is picked up by the same loop.
    /// </summary>
    private const float SecondsBetweenQueuedRequests = 1f;

    /// <summary>Holds each kind of ad at most once. The first one is being requested, or is next.</summary>
    private readonly List<RequestType> adRequestQueue = [];
    /// <summary>
    /// True while AdRequestQueueCoro works. TakeDown has to clear it, because a stopped routine
    /// doesn't reach its last line and EnqueueAdRequest would then start no new one.
    /// </summary>
    private bool requestingAds;
    /// <summary>
    /// Set by RequestInitialAds. IsReadyForRequests looks at it only if delayInitialRequests is
    /// set.
    /// </summary>
    private bool isRequestingReady;
    /// <summary>
    /// Remembers a call of StartDelayedRequests that came before the network had started.
    /// InitAdMediationSource then makes the first requests itself.
    /// </summary>
    private bool triedDelayedRequestsWithNoSetter;
    private Routine? laterInterstitial;
    private Routine? laterBanner;

    public enum RequestType
    {
        Interstitial = 0,
        Rewarded = 1,
    }

    /// <summary>Makes the first requests, if <see cref="AdParameters.delayInitialRequests"/> has delayed them.</summary>
    public void StartDelayedRequests()
    {
        // With the network running and no delay configured, nothing is left to do here, because
        // InitAdMediationSource has already made the first requests.
        if (!adSetterInitialized)
            triedDelayedRequestsWithNoSetter = true;
        else if (AdParameters.current.delayInitialRequests)
            RequestInitialAds();
    }

    /// <summary>Shows the loaded video. Does nothing if the device is offline.</summary>
    public virtual void ShowRewardedVideo()
    {
        if (!adSetterInitialized || !IsConnected())
            return;
        // It isn't checked here whether a video is loaded, so callers ask IsRewardedVideoReady
        // first. The counters go down right after the call to show the video, without waiting for
        // the event that reports a reward.
        adSetter!.ShowRewardedVideo();
        configHandler!.DecrementCountersOnVideoShow();
    }

    public bool CanShowEntryInterstitial() =>
        AdsEnabled && configHandler is { } handler && handler.IsEntryInterstitialEnabled() && IsInterstitialReady();

    public bool TryShowEntryInterstitial()
    {
        // This check also covers the two uses of "!" below: it passes only if configHandler exists
        // and the network has started.
        if (!CanShowEntryInterstitial())
            return false;
        configHandler!.ResetCountersOnEntryShow();
        adSetter!.ShowInterstitial();
        return true;
    }

    public bool CanShowInGameInterstitial(string trigger) =>
        AdsEnabled && configHandler is { } handler && handler.CanShowIngameInterstitial(trigger) && IsInterstitialReady();

    /// <summary>Shows an interstitial if the configuration allows one at this moment of the game. Returns whether it did.</summary>
    public bool ShowInGameInterstitial(string trigger) => CanShowInGameInterstitial(trigger) && ShowInGameInterstitial();

    public void CreateStandardBanner() => StartRoutine(RequestFirstBanner());

    public void DestroyBanner() => adSetter?.DestroyBanner();

    public void IncrementCountersForTrigger(string triggerName, int amount) => configHandler?.IncrementCountersForTrigger(triggerName, amount);

    /// <summary>The whole state of the library as text, for developers.</summary>
    public string GetDebugString()
    {
        // Ends each section of the text with a ruler.
        const string Line = "\n-------------\n";
        var text = new StringBuilder();
        text.Append($"\nConfig valid: {configHandler != null}\n-------------\nDownloader info:{configHandler?.downloader.GetDebugString() ?? "-"}");
        text.Append($"\nDevice locale: {configHandler?.currentLocale}{Line}");
        if (configHandler?.config is { } config)
        {
            text.Append($"Config ad source: {config.mediationSwitch}\nConfig appVersionNoAds: ");
            foreach (int version in config.appVersionNoAds)
                text.Append($"{version}, ");
            text.Append($"\nAd Content Filtering: {config.maxAdContentRating}{Line}");
        }
        text.Append($"Timeouts: R{configHandler?.downloader.RemoteTimeoutLeft} | S{snrTimeoutLeft} | P{customPrefsTimeoutLeft}");
        text.Append($"\nVersion blacklisted: {AdHelper.currentAppVersionNoAds}\nAds enabled: {AdsEnabled}\nUses mock ads: {adSetter is MockAdSetter}");
        text.Append($"\nRequesting ready: {isRequestingReady} | Delayed: {AdParameters.current.delayInitialRequests}{Line}");
        text.Append(configHandler?.GetDebugString()).Append(Line).Append(adSetterInitialized ? adSetter!.GetDebugString() : "").Append(Line).Append("Request queue:");
        // This has to come before element 0 is read: requestingAds is still true in the pause
        // after the last request, when the queue is already empty.
        if (adRequestQueue.Count == 0)
            return text.Append('-').ToString();
        if (requestingAds)
            text.Append($"Working ({adRequestQueue[0]}) | ");
        text.Append("Queued: ");
        // Element 0 has been printed as the one in work, so the list starts at 1. With
        // Interstitial and Rewarded queued and the routine running, the text is "Working
        // (Interstitial) | Queued: Rewarded, ".
        for (int i = requestingAds ? 1 : 0; i < adRequestQueue.Count; i++)
            text.Append($"{adRequestQueue[i]}, ");
        return text.ToString();
    }

    protected int GetCounterValue(string name) => configHandler?.GetCounterValue(name) ?? 0;

    /// <summary>
    /// Callers must have checked IsInterstitialReady, since adSetter and configHandler are used
    /// without a null check. The result is true in every case, so that callers can join it to their
    /// conditions with &amp;&amp;.
    /// </summary>
    private bool ShowInGameInterstitial()
    {
        adSetter!.ShowInterstitial();
        configHandler!.ResetCountersOnIngameShow();
        configHandler.firstGameInterstitialShown = true;
        return true;
    }

    private void EnqueueInterstitialRequest() => EnqueueAdRequest(RequestType.Interstitial);

    private void EnqueueRewardedRequest() => EnqueueAdRequest(RequestType.Rewarded);

    private void EnqueueAdRequest(RequestType reqType)
    {
        // An ad stays in the queue while it is being requested, so a second request for the same
        // kind is dropped during that time too.
        if (adRequestQueue.Contains(reqType))
            return;
        adRequestQueue.Add(reqType);
        if (!requestingAds)
            StartRoutine(AdRequestQueueCoro());
    }

    private IEnumerator<Wait> AdRequestQueueCoro()
    {
        requestingAds = true;
        yield return null;
        while (adRequestQueue.Count > 0)
        {
            // Read once per ad, so that the fetch and the checks in the wait below concern the
            // same kind.
            bool isVideo = adRequestQueue[0] == RequestType.Rewarded;
            if (isVideo)
                adSetter!.FetchRewardedVideo();
            else
                adSetter!.FetchInterstitial();
            // Unscaled time keeps the limit at 3 seconds even if the game is paused or slowed
            // down. At 0.5 seconds a frame, the wait ends after six frames. Running out of time
            // doesn't cancel the request; the queue just moves on.
            for (float left = SecondsForRequestTimeout; left > 0f; left -= Time.unscaledDeltaTime)
            {
                if (isVideo ? adSetter.IsRewardedVideoLoaded() : adSetter.IsInterstitialLoaded())
                    break;
                yield return null;
            }
            // Removed only after the wait, because until then the entry keeps duplicates out and
            // names the current ad in GetDebugString.
            adRequestQueue.RemoveAt(0);
            yield return Wait.Unscaled(SecondsBetweenQueuedRequests);
        }
        requestingAds = false;
    }

    /// <summary>
    /// Needs a started network, because the queue uses adSetter without a null check. The order
    /// sets the priority: with the entry interstitial enabled, the queue is Interstitial, Rewarded,
    /// and the second interstitial request is dropped as a duplicate. With only ingame
    /// interstitials active, it is Rewarded, Interstitial.
    /// </summary>
    private void RequestInitialAds()
    {
        isRequestingReady = true;
        if (configHandler!.IsEntryInterstitialEnabled())
            EnqueueInterstitialRequest();
        EnqueueRewardedRequest();
        if (configHandler.AreAnyIngameInterstitialsActive())
            EnqueueInterstitialRequest();
    }

    /// <summary>
    /// Chooses again which part of the ad configuration applies. Then requests an ingame interstitial, if one is allowed and needed now.
    /// </summary>
    private void RefreshSubConfig()
    {
        configHandler!.RefreshSubConfig();
        // The order of the conditions matters. Init calls this method before a network exists, and
        // IsReadyForRequests then stops the check before adSetter is used.
        if (AdsEnabled && configHandler.AreAnyIngameInterstitialsActive() && IsReadyForRequests() && adSetter!.IsIngameInterstitialMain() && !adSetter.IsInterstitialLoaded())
            EnqueueInterstitialRequest();
    }

    private IEnumerator<Wait> RequestFirstBanner()
    {
        // Waits for both the configuration and the network, so CreateStandardBanner may be called
        // while the library is still starting.
        while (!IsConfigReadyOrTimedOut() || !adSetterInitialized)
            yield return null;
        RequestBanner();
    }

    private void RequestBanner()
    {
        // AdsEnabled is virtual, so its answer can have changed while RequestFirstBanner was
        // waiting.
        if (AdsEnabled)
            adSetter?.LoadBanner();
    }
}
