/*
 * Passes the events of the chosen ad network on to subscribers that don't need to know which
 * network it is. Init connects this object's On... methods either to the static events of
 * AdMobManager or, through ModuleManager, to a listener type found by name. Each of those methods
 * raises the matching static event of this class. Init must run after the network has been chosen
 * and once per object; OnDestroyed undoes the AdMob subscriptions.
 */
using System;
using Engine;

namespace Quorvi.Ads.Internal;

/// <summary>Raises the events of the ad network in use, whichever it is, on the main thread.</summary>
public sealed class AdsListener : Component
{
    /// <summary>
    /// Looked up as text at run time by ModuleManager, so the compiler doesn't check it.
    /// </summary>
    private const string ModuleListener = "Quorvi.Ads.Internal.HeyzapAdsListener";

    /// <summary>
    /// The events are static, so subscriptions outlast this object and stay in force when a restart
    /// adds a new listener. Subscribers have to remove themselves.
    /// </summary>
    public static event Action? onInterstitialReceivedEvent, onInterstitialReceiveFailedEvent, onInterstitialDismissedEvent, onInterstitialShowFailedEvent;

    public static event Action? onRewardedVideoReceivedEvent, onRewardedVideoReceiveFailedEvent, onRewardedVideoShowFailedEvent;

    /// <summary>
    /// A video was closed and has earned its reward. Right after this event, <see cref="onRewardedVideoDismissedEvent"/> is raised.
    /// </summary>
    public static event Action? onRewardedVideoReceivedRewardEvent;

    /// <summary>
    /// The dismissed event also follows a video that has earned its reward, so on its own it
    /// doesn't mean that the player gets nothing.
    /// </summary>
    public static event Action? onRewardedVideoFailedReceiveRewardEvent, onRewardedVideoDismissedEvent;

    public static event Action? onBannerReceivedEvent, onBannerReceiveFailedEvent;

#pragma warning disable CS0067 // This class doesn't raise these events yet.
    public static event Action? onInterstitialShownEvent, onInterstitialClickedEvent;

    public static event Action? onRewardedVideoShownEvent, onRewardedVideoLeavingApplicationEvent, onRewardedVideoClickedEvent;

    public static event Action? onBannerHideEvent, onBannerClickedEvent;
#pragma warning restore CS0067

    /// <summary>Listens to the network in use.</summary>
    public void Init()
    {
        // The source is read only here, and a later change of AdHelper.MediationSrc doesn't move
        // the listener to another network. A second call would subscribe to AdMob twice while
        // OnDestroyed removes one subscription, so events would be raised more than once.
        if (AdHelper.MediationSrc == AdHelper.MediationSource.heyzap)
            ListenToModule();
        else
            ListenToAdMob();
    }

    /// <summary>
    /// Like the methods below, this is the target for both networks. An event without subscribers
    /// is null, and "?." then skips it.
    /// </summary>
    public void OnInterstitialReceived() => onInterstitialReceivedEvent?.Invoke();

    public void OnInterstitialReceiveFailed() => onInterstitialReceiveFailedEvent?.Invoke();

    public void OnInterstitialDismissed() => onInterstitialDismissedEvent?.Invoke();

    public void OnInterstitialShowFailed() => onInterstitialShowFailedEvent?.Invoke();

    public void OnRewardedVideoReceived() => onRewardedVideoReceivedEvent?.Invoke();

    public void OnRewardedVideoReceiveFailed() => onRewardedVideoReceiveFailedEvent?.Invoke();

    public void OnRewardedVideoShowFailed() => onRewardedVideoShowFailedEvent?.Invoke();

    /// <summary>
    /// Subscribers can grant the reward on this event, so it must reach them once per video. That
    /// is why only one listener may be connected at a time.
    /// </summary>
    public void OnRewardedVideoReceivedReward() => onRewardedVideoReceivedRewardEvent?.Invoke();

    public void OnRewardedVideoFailedReceiveReward() => onRewardedVideoFailedReceiveRewardEvent?.Invoke();

    public void OnRewardedVideoDismissed() => onRewardedVideoDismissedEvent?.Invoke();

    public void OnBannerReceived() => onBannerReceivedEvent?.Invoke();

    public void OnBannerReceiveFailed() => onBannerReceiveFailedEvent?.Invoke();

    /// <summary>
    /// Stops listening to <see cref="AdMobManager"/>. A restart of the library adds a new listener, and with two, each video would count twice.
    /// </summary>
    protected override void OnDestroyed()
    {
        // Removing works by comparing object and method, so a newly made delegate matches the one
        // that ListenToAdMob added. If the module was in use instead, nothing was added to
        // AdMobManager, and these lines have no effect.
        AdMobManager.onInterstitialReceivedEvent -= OnInterstitialReceived;
        AdMobManager.onInterstitialReceiveFailedEvent -= OnInterstitialReceiveFailed;
        AdMobManager.onInterstitialDismissedEvent -= OnInterstitialDismissed;
        AdMobManager.onInterstitialShowFailedEvent -= OnInterstitialShowFailed;
        AdMobManager.onRewardedVideoReceivedEvent -= OnRewardedVideoReceived;
        AdMobManager.onRewardedVideoReceiveFailedEvent -= OnRewardedVideoReceiveFailed;
        AdMobManager.onRewardedVideoShowFailedEvent -= OnRewardedVideoShowFailed;
        AdMobManager.onRewardedVideoReceivedRewardEvent -= OnRewardedVideoReceivedReward;
        AdMobManager.onRewardedVideoFailedReceiveRewardEvent -= OnRewardedVideoFailedReceiveReward;
        AdMobManager.onRewardedVideoDismissedEvent -= OnRewardedVideoDismissed;
        AdMobManager.onBannerReceivedEvent -= OnBannerReceived;
        AdMobManager.onBannerReceiveFailedEvent -= OnBannerReceiveFailed;
    }

    private void ListenToAdMob()
    {
        // Keep this list in step with the one in OnDestroyed. The events of AdMobManager are
        // static, so a subscription that isn't removed there would keep the destroyed listener in
        // memory and still raising events, next to its successor.
        AdMobManager.onInterstitialReceivedEvent += OnInterstitialReceived;
        AdMobManager.onInterstitialReceiveFailedEvent += OnInterstitialReceiveFailed;
        AdMobManager.onInterstitialDismissedEvent += OnInterstitialDismissed;
        AdMobManager.onInterstitialShowFailedEvent += OnInterstitialShowFailed;
        AdMobManager.onRewardedVideoReceivedEvent += OnRewardedVideoReceived;
        AdMobManager.onRewardedVideoReceiveFailedEvent += OnRewardedVideoReceiveFailed;
        AdMobManager.onRewardedVideoShowFailedEvent += OnRewardedVideoShowFailed;
        AdMobManager.onRewardedVideoReceivedRewardEvent += OnRewardedVideoReceivedReward;
        AdMobManager.onRewardedVideoFailedReceiveRewardEvent += OnRewardedVideoFailedReceiveReward;
        AdMobManager.onRewardedVideoDismissedEvent += OnRewardedVideoDismissed;
        AdMobManager.onBannerReceivedEvent += OnBannerReceived;
        AdMobManager.onBannerReceiveFailedEvent += OnBannerReceiveFailed;
    }

    private void ListenToModule()
    {
        // Pairs the name of each event with the method that raises it here. The names are those of
        // this class's own events, and the module's listener is searched for the same ones:
        // nameof(onBannerReceivedEvent) yields "onBannerReceivedEvent". Renaming an event here
        // therefore also changes the name that is looked up there. The twelve pairs match the
        // twelve subscriptions in ListenToAdMob, so a new event belongs in both.
        ReadOnlySpan<(string Name, Action Relay)> all =
        [
            (nameof(onInterstitialReceivedEvent), OnInterstitialReceived),
            (nameof(onInterstitialReceiveFailedEvent), OnInterstitialReceiveFailed),
            (nameof(onInterstitialDismissedEvent), OnInterstitialDismissed),
            (nameof(onInterstitialShowFailedEvent), OnInterstitialShowFailed),
            (nameof(onRewardedVideoReceivedEvent), OnRewardedVideoReceived),
            (nameof(onRewardedVideoReceiveFailedEvent), OnRewardedVideoReceiveFailed),
            (nameof(onRewardedVideoShowFailedEvent), OnRewardedVideoShowFailed),
            (nameof(onRewardedVideoReceivedRewardEvent), OnRewardedVideoReceivedReward),
            (nameof(onRewardedVideoFailedReceiveRewardEvent), OnRewardedVideoFailedReceiveReward),
            (nameof(onRewardedVideoDismissedEvent), OnRewardedVideoDismissed),
            (nameof(onBannerReceivedEvent), OnBannerReceived),
            (nameof(onBannerReceiveFailedEvent), OnBannerReceiveFailed),
        ];
        // Connects by name because this code has no compile-time reference to the module's types.
        foreach ((string name, Action relay) in all)
            ModuleManager.HookUpDelegate(ModuleListener, name, relay, this);
    }
}
