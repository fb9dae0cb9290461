/*
 * Connects the ad wrappers, whose callbacks may come from any thread, to static events for the
 * rest of the game. The wrappers put their news into pendingActionQueue as actions. OnStep runs
 * these, and the private handlers then raise the static events. A derived class calls InitInternal
 * for the interstitials and the rewarded video, and InitBanner for the banner. Until then,
 * requests for an interstitial or the banner do nothing, and queries about them return false.
 */
using System;
using System.Numerics;
using Engine;
using Quorvi.Ads.Wrappers;
using Quorvi.Networking;
using Quorvi.Sponsors;

namespace Quorvi.Ads.Internal;

/// <summary>Owns the ad placements, and raises their events on the main thread. There is one object of each derived class.</summary>
public abstract partial class AdMobBase<T> : Component
    where T : AdMobBase<T>, new()
{
    /// <summary>
    /// Static members of a generic class exist once for each T, so each derived class has its own
    /// instance, quitting flag and events.
    /// </summary>
    private static T? instance;
    private static bool applicationIsQuiting;

    /// <summary>
    /// The wrappers get this same queue, so news from different placements is handled in the order
    /// in which it was added.
    /// </summary>
    private readonly BlockingQueue<Action> pendingActionQueue = new();
    /// <summary>
    /// The fields start with wrappers that aren't created yet, so calls before InitInternal need no
    /// null check.
    /// </summary>
    private InterstitialAdWrapper entryInterstitial = new();
    private InterstitialAdWrapper ingameInterstitial = new();
    private RewardedVideoWrapper rewardedVideo = new();
    private BannerAdWrapper banner = new();

    public static event Action? onInterstitialReceivedEvent, onInterstitialReceiveFailedEvent, onInterstitialDismissedEvent;

    public static event Action? onRewardedVideoReceivedEvent, onRewardedVideoReceiveFailedEvent;

    /// <summary>When a video is closed, one of the first two events is raised, and then the third.</summary>
    public static event Action? onRewardedVideoReceivedRewardEvent, onRewardedVideoFailedReceiveRewardEvent, onRewardedVideoDismissedEvent;

    public static event Action? onBannerReceivedEvent, onBannerHideEvent, onBannerReceiveFailedEvent;

#pragma warning disable CS0067 // This network doesn't raise these events.
    public static event Action? onInterstitialShownEvent, onInterstitialShowFailedEvent, onInterstitialClickedEvent;

    public static event Action? onRewardedVideoShownEvent, onRewardedVideoShowFailedEvent, onRewardedVideoLeavingApplicationEvent, onRewardedVideoClickedEvent;

    public static event Action? onBannerClickedEvent;
#pragma warning restore CS0067

    /// <summary>
    /// Returns the living component, or makes one if there is none. Once applicationIsQuiting is
    /// set, it makes no new one and returns the field as it is, which can be null or a destroyed
    /// component.
    /// </summary>
    public static T Instance => Life.Alive(instance) || applicationIsQuiting ? instance! : instance = SceneObject.Surviving<T>();

    public void RequestEntryInterstitial() => entryInterstitial.Load();

    public void RequestIngameInterstitial() => ingameInterstitial.Load();

    public void RequestRewardedVideo() => rewardedVideo.Load();

    public void RequestBanner() => banner.Load();

    public bool IsEntryInterstitialCached() => entryInterstitial.IsLoaded();

    public bool IsGameInterstitialCached() => ingameInterstitial.IsLoaded();

    public bool IsRewardedVideoCached() => rewardedVideo.IsLoaded();

    public bool TryShowEntryInterstitial() => entryInterstitial.TryShow();

    public bool TryShowGameInterstitial() => ingameInterstitial.TryShow();

    public bool TryShowRewardedVideo() => rewardedVideo.TryShow();

    public bool IsBannerLoaded() => banner.IsLoaded();

    public bool IsBannerVisible() => banner.IsVisible();

    public void SetBannerVisibility(bool visible) => banner.SetVisibility(visible);

    /// <summary>Stops listening to the banner. The banner itself stays as it is.</summary>
    public void DestroyBanner()
    {
        banner.LoadSuccessEvent -= BannerLoaded;
        banner.ClosedEvent -= BannerHide;
        banner.LoadFailEvent -= BannerLoadFailed;
    }

    protected void InitInternal(string appId, string entryId, string ingameId, string rewardedId)
    {
        SponsorNetwork.Initialize(appId);
        // The handlers must be removed while the fields still hold the old wrappers, or late news
        // from an earlier setup would still raise the static events. On the first call there is
        // nothing to remove, and removing a missing handler does nothing.
        Unhook(entryInterstitial);
        Unhook(ingameInterstitial);
        rewardedVideo.Release();
        rewardedVideo.AdLoadSuccessEvent -= RewardedVideoLoaded;
        rewardedVideo.AdLoadFailEvent -= RewardedVideoLoadFail;
        rewardedVideo.AdClosedEvent -= RewardedVideoClosed;

        entryInterstitial = SetUpInterstitial(entryId);
        ingameInterstitial = SetUpInterstitial(ingameId);
        // Assigned before the id is checked, so a later call with an empty id doesn't keep the old
        // video placement.
        rewardedVideo = new RewardedVideoWrapper();
        if (rewardedId.Length == 0)
            return;
        rewardedVideo.Create(rewardedId, pendingActionQueue);
        rewardedVideo.AdLoadSuccessEvent += RewardedVideoLoaded;
        rewardedVideo.AdLoadFailEvent += RewardedVideoLoadFail;
        rewardedVideo.AdClosedEvent += RewardedVideoClosed;
    }

    protected void InitBanner(string bannerId, Vector2 size, BannerPosition pos)
    {
        if (bannerId.Length == 0)
            return;
        // Create does nothing for a banner that already exists, so a later call keeps the first
        // id, size and position.
        banner.Create(bannerId, pendingActionQueue, size, pos);
        // Stop listening first, so that a second call of this method doesn't add the handlers twice.
        DestroyBanner();
        banner.LoadSuccessEvent += BannerLoaded;
        banner.ClosedEvent += BannerHide;
        banner.LoadFailEvent += BannerLoadFailed;
        RequestBanner();
    }

    /// <summary>
    /// Stops Instance from making a new component while the game shuts down. An override must call
    /// this method to keep that rule.
    /// </summary>
    protected virtual void OnDestroyInternal() => applicationIsQuiting = true;

    protected override void OnDestroyed() => OnDestroyInternal();

    protected override void OnStep()
    {
        // Runs until the queue is empty, including actions that a handler adds meanwhile. If a
        // handler throws, the loop ends and the remaining actions stay in the queue.
        while (pendingActionQueue.DequeueNonBlocking() is { } news)
            news();
        rewardedVideo.JoinEvents();
    }

    private static void InterstitialLoaded(string id) => onInterstitialReceivedEvent?.Invoke();

    private static void InterstitialLoadFail(string id, string message) => onInterstitialReceiveFailedEvent?.Invoke();

    private static void RewardedVideoLoaded(string id) => onRewardedVideoReceivedEvent?.Invoke();

    private static void RewardedVideoLoadFail(string id, string message) => onRewardedVideoReceiveFailedEvent?.Invoke();

    private static void RewardedVideoClosed(string id, bool rewardEarned)
    {
        (rewardEarned ? onRewardedVideoReceivedRewardEvent : onRewardedVideoFailedReceiveRewardEvent)?.Invoke();
        onRewardedVideoDismissedEvent?.Invoke();
    }

    private static void BannerLoaded(string id) => onBannerReceivedEvent?.Invoke();

    /// <summary>
    /// Raised when the banner reports that it was closed. SetBannerVisibility doesn't raise it
    /// itself.
    /// </summary>
    private static void BannerHide(string id) => onBannerHideEvent?.Invoke();

    private static void BannerLoadFailed(string id, string message) => onBannerReceiveFailedEvent?.Invoke();

    private InterstitialAdWrapper SetUpInterstitial(string id)
    {
        var made = new InterstitialAdWrapper();
        // Without an id the wrapper stays uncreated: Load returns at once, and IsLoaded and
        // TryShow return false.
        if (id.Length == 0)
            return made;
        made.Create(id, pendingActionQueue);
        made.AdLoadSuccessEvent += InterstitialLoaded;
        made.AdLoadFailEvent += InterstitialLoadFail;
        made.AdClosedEvent += InterstitialClosed;
        return made;
    }

    private void Unhook(InterstitialAdWrapper interstitial)
    {
        interstitial.AdLoadSuccessEvent -= InterstitialLoaded;
        interstitial.AdLoadFailEvent -= InterstitialLoadFail;
        interstitial.AdClosedEvent -= InterstitialClosed;
    }

    private void InterstitialClosed(string id)
    {
        // The event brings just an id, so comparing it finds the wrapper that was closed. The mark
        // stays until Recreate clears it or InitInternal makes a new wrapper.
        if (id == ingameInterstitial.id)
            ingameInterstitial.wasUsed = true;
        else if (id == entryInterstitial.id)
            entryInterstitial.wasUsed = true;
        onInterstitialDismissedEvent?.Invoke();
    }
}
