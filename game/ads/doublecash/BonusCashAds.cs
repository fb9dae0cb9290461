using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The offer of doubled cash in the shop: a few videos a day, each for two more hours, with a pause between them.</summary>
public sealed partial class BonusCashAds : Component
{
    /// <summary>The player gets new videos each day at this hour, in local time.</summary>
    private const int RefillHour = 12;

    private static readonly Saved<int> videosLeft = new("adsToWatch", int.MaxValue);
    private static readonly Saved<DateTime> nextAt = new("activateDoubleCashTime", default);

    /// <summary>The player's local time at which the last video was watched.</summary>
    private static readonly Saved<string> watchedAt = new("lastAdsToWatchUpdate", "");

    private static bool isWorthBadge = true;

    public ActionButton button = null!;
    public TMProLocalizedLabel timeLeft = null!;
    public TMProLocalizedLabel adsLeft = null!;
    public SceneObject nextSubBonusImage = null!;

    private readonly VideoWatch video;
    private Routine? looking;

    public BonusCashAds() => video = new VideoWatch(AfterRewardedVideo) { Missed = CloseLoader };

    /// <summary>Videos left today.</summary>
    public static int adsToWatch
    {
        get => Math.Clamp(videosLeft.Value, 0, Math.Max(FirebaseRemoteHelper.doubleCashAdLimit, 0));
        set => videosLeft.Value = value;
    }

    /// <summary>The time from which the next video can be watched, in ticks; never in the past.</summary>
    public static long activateDoubleCashTime
    {
        get => (canActivateDoubleCash ? ServerClock.Now : nextAt.Value).Ticks;
        set => nextAt.Value = new DateTime(value);
    }

    public static bool canActivateDoubleCash => nextAt.Value <= ServerClock.Now || ServerClock.RanAhead(nextAt.Value, Pause);

    /// <summary>Whether the shop's badge may point to the offer. False after a visit to the shop, until the offer becomes available again.</summary>
    public static bool canShowIndicator
    {
        get => isWorthBadge && adsToWatch > 0 && canActivateDoubleCash;
        set => isWorthBadge = value;
    }

    private static TimeSpan Pause => TimeSpan.FromSeconds(FirebaseRemoteHelper.shopChangesActive ? FirebaseRemoteHelper.doubleCashCooldown : 0);

    /// <summary>Gives new videos if a noon has passed since the last one, even if the game was closed then.</summary>
    public static void UpdateAdsToWatch()
    {
        if (ServerClock.Local >= NoonAfter(LastVideo))
            adsToWatch = FirebaseRemoteHelper.doubleCashAdLimit;
    }

    public void InitDoubleCash() => ShowTimeLeft();

    /// <summary>Updates the doubled cash and its clock on every frame.</summary>
    public IEnumerator<Wait> TimerCoroutine()
    {
        while (true)
        {
            ShowTimeLeft();
            yield return null;
        }
    }

    /// <summary>Switches the button on or off, and shows how many videos are left or how long the player has to wait.</summary>
    public void RefreshCooldown()
    {
        // The game may run past noon, also while the shop is open.
        UpdateAdsToWatch();
        bool isReady = canActivateDoubleCash;
        if (isReady && !button.Interactable)
            canShowIndicator = true;
        button.Interactable = isReady && adsToWatch > 0;
        button.Kind = button.Interactable ? ButtonKind.Main : ButtonKind.Neutral;
        // The shop calls this method every second, even while it is closed.
        if (!Object.ActiveInTree)
            return;
        if (isReady && adsToWatch > 0)
            adsLeft.Refresh("swipe_ads_left", NumberText.Of(adsToWatch), NumberText.Of(FirebaseRemoteHelper.doubleCashAdLimit));
        else if (isReady)
            adsLeft.Refresh("premium_cash_video_refill", TimeText.Of(UntilRefill.TotalSeconds));
        else
            adsLeft.Refresh("premium_cash_video_pause", TimeText.Of((nextAt.Value - ServerClock.Now).TotalSeconds));
    }

    /// <summary>Called by the button: plays a video, or doubles the cash at once if the player's subscription includes it.</summary>
    public void ShowAd()
    {
        if (TaskTutorialController.newTutorialEnabled && !TaskTutorialController.tutorialDoubleCashActivated)
            GameController.Instance.tutorialGUI.ShowNicknamePopup(ShowTutorialAd);
        else if (adsToWatch <= 0 || video.IsWaiting || looking is { IsDone: false })
            return;
        else if (SubscriptionContainer.GetActiveSubscription().doubleCash)
            AfterRewardedVideo();
        else if (!NoInternetPopup.TellIfOffline())
            looking = StartRoutine(PlayVideo());
    }

    /// <summary>Doubles the cash without a video, as a part of the tutorial.</summary>
    public void ShowTutorialAd()
    {
        TaskTutorialController.tutorialDoubleCashActivated = true;
        AfterRewardedVideo();
        TaskTutorialController.instance?.SetTaskProgress(TaskProgressType.GetDoubleSoft);
    }

    /// <summary>For developers: ends the doubled cash and gives all videos of a day again. A pause between two videos isn't ended.</summary>
    public void ResetMultiplerTime()
    {
        AdRewardController.doubleCashEnd = DateTime.MinValue;
        watchedAt.Value = "";
        adsToWatch = FirebaseRemoteHelper.doubleCashAdLimit;
        RefreshCooldown();
    }

    protected override void OnCreated() => UpdateAdsToWatch();

    protected override void OnEnabled()
    {
        SubscriptionController.subscriptionRefreshAction += RefreshNextSubBonus;
        RefreshNextSubBonus();
    }

    protected override void OnStart()
    {
        ShowTimeLeft();
        RefreshCooldown();
    }

    /// <summary>If the shop is closed before the video has started, the back key has to work again.</summary>
    protected override void OnDisabled()
    {
        SubscriptionController.subscriptionRefreshAction -= RefreshNextSubBonus;
        if (!video.IsWaiting)
            CloseLoader();
    }

    protected override void OnDestroyed() => video.Stop();

    /// <summary>The player's local time at the last video; last midnight if there was none.</summary>
    private static DateTime LastVideo
    {
        get
        {
            DateTime last = StoredDate.ReadDay(watchedAt.Value) ?? ServerClock.Local.Date;
            return ServerClock.RanAhead(last) ? DateTime.MinValue : last;
        }
    }

    /// <summary>After a journey to the west, the local time of the last video may be yet to come.</summary>
    private static TimeSpan UntilRefill => NoonAfter(LastVideo > ServerClock.Local ? LastVideo : ServerClock.Local) - ServerClock.Local;

    private static DateTime NoonAfter(DateTime time) => time.AddHours(24 - RefillHour).Date.AddHours(RefillHour);

    private IEnumerator<Wait> PlayVideo()
    {
        button.IsWaiting = GUIController.instance.blockBackButton = true;
        yield return VideoWatch.Arrival;
        if (AdManager.Instance.IsRewardedVideoReady())
        {
            video.Start(LocalizationManager.GetText("premium_cash_video_promise"));
            RewardedVideoAdHelper.TryShowAd(video.Miss);
        }
        else
        {
            GUIController.instance.adPopup?.adNotLoadedPopup.Show();
        }
        CloseLoader();
    }

    private void CloseLoader()
    {
        if (!button.IsWaiting)
            return;
        button.IsWaiting = false;
        if (World.One<GUIController>() is { } gui)
            gui.blockBackButton = false;
    }

    /// <summary>Gives the whole reward and saves, before the texts change.</summary>
    private void AfterRewardedVideo()
    {
        Events.Log("double_cash_ad", isOneTimeEvent: false);
        AdRewardController.Instance.AddReward(AdRewardController.Instance.CashMutiplerReward(), 1);
        adsToWatch--;
        watchedAt.Value = StoredDate.DayToText(ServerClock.Local);
        activateDoubleCashTime += Pause.Ticks;
        PlayerPrefsController.SaveAll();
        ShowTimeLeft();
        RefreshCooldown();
    }

    private void ShowTimeLeft()
    {
        double seconds = (AdRewardController.doubleCashEnd - ServerClock.Now).TotalSeconds;
        GameController.Instance.BonuCashIsActive = seconds > 0.0;
        if (!Object.ActiveInTree)
            return;
        if (seconds > 0.0)
            timeLeft.Refresh("premium_cash_video_time", TimeText.Of(seconds));
        else
            timeLeft.Refresh("premium_cash_video_description_inactive");
    }

    private void RefreshNextSubBonus()
    {
        bool isFree = SubscriptionContainer.GetActiveSubscription().doubleCash;
        button.Label.Localize(isFree ? "button_activate" : "premium_cash_video_button_title_top");
        nextSubBonusImage.Active = !isFree && FirebaseRemoteHelper.subConfig is { SubscriptionActive: true } && SubscriptionContainer.GetNextSubscription() is { doubleCash: true };
    }
}
