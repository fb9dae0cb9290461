/*
 * Stands between AdsListener, which reports what happened to an ad, and the game, which subscribes
 * to the static events here. ListenForEvents attaches one handler to each listener event, and
 * ForgetEvents detaches the same handlers. Most handlers only pass the event on. Those for a
 * closed or failed ad also schedule the next request with CallLater, after a delay that depends on
 * success or failure, and they do so before they raise the public event.
 */
using System;
using Quorvi.Ads.Internal;

namespace Quorvi.Ads;

/// <content>Passes on the events of ads, and requests the next ad after some of them.</content>
public abstract partial class AdManagerBase<T>
{
    /// <summary>
    /// The class is generic, so each T has its own set of these static events: subscribers of
    /// AdManagerBase&lt;AdManager&gt; hear only that manager. Being static, the events also keep
    /// their subscribers until these unsubscribe.
    /// </summary>
    public static event Action? InterstitialReceivedEvent, InterstitialReceiveFailedEvent, InterstitialShownEvent, InterstitialClickedEvent;

    public static event Action? InterstitialDismissedEvent, InterstitialShowFailedEvent;

    /// <summary>
    /// AdManager uses RewardedVideoFailedToPlayEvent, like the dismissed event, as the moment for a
    /// restart of the library that was asked for, since no video is playing then.
    /// </summary>
    public static event Action? RewardedVideoReceivedEvent, RewardedVideoReceiveFailedEvent, RewardedVideoShownEvent, RewardedVideoFailedToPlayEvent;

    public static event Action? RewardedVideoReceivedRewardEvent, RewardedVideoReceiveRewardFailedEvent;

    /// <summary>Raised after a rewarded video was closed. If the video has earned its reward, the event for the reward comes first.</summary>
    public static event Action? RewardedVideoDismissedEvent;

    public static event Action? RewardedVideoLeavingAppEvent, RewardedVideoClickedEvent;

    public static event Action? BannerReceivedEvent, BannerReceiveFailedEvent, BannerClickedEvent, BannerCollapsedEvent;

    /// <summary>
    /// Call this once per ForgetEvents. A second call would attach each handler twice, so one
    /// closed video would schedule two requests. An override that adds subscriptions has to remove
    /// them itself, because ForgetEvents knows only the ones below.
    /// </summary>
    protected virtual void ListenForEvents()
    {
        AdsListener.onInterstitialReceivedEvent += OnInterstitialReceived;
        AdsListener.onInterstitialReceiveFailedEvent += OnInterstitialReceiveFailed;
        AdsListener.onInterstitialDismissedEvent += OnInterstitialDismissed;
        AdsListener.onInterstitialShownEvent += OnInterstitialShown;
        AdsListener.onInterstitialShowFailedEvent += OnInterstitialShowFailed;
        AdsListener.onInterstitialClickedEvent += OnInterstitialClicked;
        AdsListener.onRewardedVideoReceivedEvent += OnVideoReceived;
        AdsListener.onRewardedVideoReceiveFailedEvent += OnVideoReceiveFailed;
        AdsListener.onRewardedVideoShownEvent += OnVideoShown;
        AdsListener.onRewardedVideoShowFailedEvent += OnVideoShowFailed;
        AdsListener.onRewardedVideoReceivedRewardEvent += OnVideoReward;
        AdsListener.onRewardedVideoFailedReceiveRewardEvent += OnVideoWithoutReward;
        AdsListener.onRewardedVideoDismissedEvent += OnVideoDismissed;
        AdsListener.onRewardedVideoLeavingApplicationEvent += OnVideoLeavingApp;
        AdsListener.onRewardedVideoClickedEvent += OnVideoClicked;
        AdsListener.onBannerReceivedEvent += OnBannerReceived;
        AdsListener.onBannerHideEvent += OnBannerHidden;
        AdsListener.onBannerReceiveFailedEvent += OnBannerReceiveFailed;
        AdsListener.onBannerClickedEvent += OnBannerClicked;
    }

    /// <summary>
    /// Has to mirror ListenForEvents line by line. A handler left out here would keep this manager
    /// referenced by the listener and still reacting to ads. Removing a handler that isn't attached
    /// does nothing.
    /// </summary>
    private void ForgetEvents()
    {
        AdsListener.onInterstitialReceivedEvent -= OnInterstitialReceived;
        AdsListener.onInterstitialReceiveFailedEvent -= OnInterstitialReceiveFailed;
        AdsListener.onInterstitialDismissedEvent -= OnInterstitialDismissed;
        AdsListener.onInterstitialShownEvent -= OnInterstitialShown;
        AdsListener.onInterstitialShowFailedEvent -= OnInterstitialShowFailed;
        AdsListener.onInterstitialClickedEvent -= OnInterstitialClicked;
        AdsListener.onRewardedVideoReceivedEvent -= OnVideoReceived;
        AdsListener.onRewardedVideoReceiveFailedEvent -= OnVideoReceiveFailed;
        AdsListener.onRewardedVideoShownEvent -= OnVideoShown;
        AdsListener.onRewardedVideoShowFailedEvent -= OnVideoShowFailed;
        AdsListener.onRewardedVideoReceivedRewardEvent -= OnVideoReward;
        AdsListener.onRewardedVideoFailedReceiveRewardEvent -= OnVideoWithoutReward;
        AdsListener.onRewardedVideoDismissedEvent -= OnVideoDismissed;
        AdsListener.onRewardedVideoLeavingApplicationEvent -= OnVideoLeavingApp;
        AdsListener.onRewardedVideoClickedEvent -= OnVideoClicked;
        AdsListener.onBannerReceivedEvent -= OnBannerReceived;
        AdsListener.onBannerHideEvent -= OnBannerHidden;
        AdsListener.onBannerReceiveFailedEvent -= OnBannerReceiveFailed;
        AdsListener.onBannerClickedEvent -= OnBannerClicked;
    }

    private void OnInterstitialReceived() => InterstitialReceivedEvent?.Invoke();

    private void OnInterstitialReceiveFailed()
    {
        // The routine is kept in laterInterstitial, so the pending request can be reached later;
        // requests for rewarded videos aren't kept.
        laterInterstitial = CallLater(EnqueueInterstitialRequest, SecondsToRequestInterstitialOnFail);
        adSetter!.SwitchMainInterstitialToIngame();
        InterstitialReceiveFailedEvent?.Invoke();
    }

    private void OnInterstitialDismissed()
    {
        // adSetter has to be set before the first interstitial event arrives, as it is used here
        // without a null check.
        adSetter!.SwitchMainInterstitialToIngame();
        laterInterstitial = CallLater(EnqueueInterstitialRequest, SecondsToRequestInterstitialOnSuccess);
        InterstitialDismissedEvent?.Invoke();
    }

    private void OnInterstitialShown() => InterstitialShownEvent?.Invoke();

    private void OnInterstitialShowFailed()
    {
        laterInterstitial = CallLater(EnqueueInterstitialRequest, SecondsToRequestInterstitialOnFail);
        InterstitialShowFailedEvent?.Invoke();
    }

    private void OnInterstitialClicked() => InterstitialClickedEvent?.Invoke();

    private void OnVideoReceived() => RewardedVideoReceivedEvent?.Invoke();

    private void OnVideoReceiveFailed()
    {
        CallLater(EnqueueRewardedRequest, SecondsToRequestVideoAdOnFail);
        RewardedVideoReceiveFailedEvent?.Invoke();
    }

    private void OnVideoShown() => RewardedVideoShownEvent?.Invoke();

    private void OnVideoShowFailed()
    {
        // A video that couldn't be played is followed by a new request after the delay for
        // failures, just like one that couldn't be loaded.
        CallLater(EnqueueRewardedRequest, SecondsToRequestVideoAdOnFail);
        RewardedVideoFailedToPlayEvent?.Invoke();
    }

    private void OnVideoReward() => RewardedVideoReceivedRewardEvent?.Invoke();

    private void OnVideoWithoutReward() => RewardedVideoReceiveRewardFailedEvent?.Invoke();

    private void OnVideoDismissed()
    {
        // The request is scheduled first, so an exception in a subscriber can't prevent it. It is
        // therefore already pending when AdManager restarts the library from this event.
        CallLater(EnqueueRewardedRequest, SecondsToRequestVideoAdOnSuccess);
        RewardedVideoDismissedEvent?.Invoke();
    }

    private void OnVideoLeavingApp() => RewardedVideoLeavingAppEvent?.Invoke();

    private void OnVideoClicked() => RewardedVideoClickedEvent?.Invoke();

    private void OnBannerReceived() => BannerReceivedEvent?.Invoke();

    private void OnBannerHidden() => BannerCollapsedEvent?.Invoke();

    private void OnBannerReceiveFailed()
    {
        // Schedules a request only if none is pending, that is, if laterBanner is null or done.
        // Two failures within one delay lead to a single request, timed from the first, but
        // BannerReceiveFailedEvent is still raised twice.
        if (laterBanner is not { IsDone: false })
            laterBanner = CallLater(RequestBanner, SecondsToRequestBannerOnFail);
        BannerReceiveFailedEvent?.Invoke();
    }

    private void OnBannerClicked() => BannerClickedEvent?.Invoke();
}
