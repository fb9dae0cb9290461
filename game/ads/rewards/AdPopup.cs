using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>Offers a reward for a video. The trophy opens this popup.</summary>
public partial class AdPopup : Popup
{
    /// <summary>Whether the player can still start a video.</summary>
    public bool canTap = true;

    public Label rewardText = null!;
    public Image? rewardIcon;
    public TMProLocalizedLabel? adsLeft;
    public Bar? progressBar;
    public TMProLocalizedLabel? watchAdsInfoText;
    public SceneObject? subscriptionBonusInfo;
    public LiveOpsIcon? LiveOpsIcon;
    public ActionButton watchButton = null!;
    public ActionButton declineButton = null!;
    public AdNotLoadedPopup adNotLoadedPopup = null!;
    public AdRewardPopup adRewardPopup = null!;

    private readonly VideoWatch video;
    private Routine? playing;
    private bool isLooking;

    /// <summary>The cash that the popup has shown. The player gets exactly this, even if the opponent in front has changed.</summary>
    private BigNumber? promised;

    /// <summary>Whether the reward uses up one of the trophy's videos.</summary>
    private bool isSwipeAd;

    public AdPopup() => video = new VideoWatch(AfterRewardedVideo) { Missed = VideoMissed };

    /// <summary>True for the popup that welcomes the player back. It stays open while a video is loaded and shown.</summary>
    protected virtual bool IsOffPopup => false;

    /// <summary>The reward of the video, with its icon.</summary>
    protected virtual string Promise => $"<icon={(rewardIcon?.Picture as Icon)?.Name}> {rewardText.Text}";

    public virtual void Show()
    {
        Open();
        isSwipeAd = AdRewardController.isSwipeAd;
        AdRewardController.isSwipeAd = false;
        if (adsLeft != null)
        {
            adsLeft.Object.Active = isSwipeAd;
            adsLeft.Refresh("video_left", NumberText.Of(AdRewardController.swipeAdsLeft), NumberText.Of(FirebaseRemoteHelper.swipeAdLimit));
        }
        SetProgressBar();
        canTap = true;
        GameController.Instance.offlineAds = true;
        SetReward();
        RefreshSubscriptionBonusInfo();
    }

    /// <summary>Called by the button: plays the video, or pays at once if the player's subscription makes videos unnecessary.</summary>
    public virtual void ShowAd()
    {
        if (IsOffPopup)
            Events.Log("welcome_back_ad", isOneTimeEvent: false);
        else
            Events.Log("swipe_reward_ad", "swipe_reward_type", AdRewardController.Instance.currentReward?.type.ToString() ?? "", isOneTimeEvent: false);
        if (SubscriptionContainer.GetActiveSubscription().swipeAdsEnabled)
            playing = StartRoutine(PlayVideo());
        else
            AfterRewardedVideo();
    }

    /// <summary>Called by the button with which the player declines.</summary>
    public void CloseButton()
    {
        Events.Log("swipe_reward_skip", isOneTimeEvent: false);
        Close();
    }

    public override void Close()
    {
        if (Leave())
            StopLooking();
    }

    /// <summary>Pays the reward. Called when a video has earned it, or at once if the player's subscription makes videos unnecessary.</summary>
    public virtual void AfterRewardedVideo()
    {
        Close();
        AdRewardController.Instance.AddReward(AdRewardController.Instance.currentReward, 1, promised, isCounted: isSwipeAd);
        if (isSwipeAd)
            AdRewardController.swipeAdsLeft--;
        VideoBlueprints.Count();
        PlayerPrefsController.SaveAll();
    }

    /// <summary>Shows the reward.</summary>
    public virtual void SetReward()
    {
        if (AdRewardController.Instance.currentReward is not { } reward || rewardIcon == null)
            return;
        string amount = NumberText.Of(reward.amount);
        promised = reward.type == RewardType.Soft ? AdRewardController.CashOf(reward) : null;
        (string icon, rewardText.Text) = reward.type switch
        {
            RewardType.Soft => ("cash", promised?.GetAmount() ?? ""),
            RewardType.Hard => ("diamond", amount),
            RewardType.Collect => ("ticket", amount),
            RewardType.Skill5 => ("skill-sponsor", LocalizationManager.GetText("skills_skill_bonus_title_5")),
            RewardType.Skill1 => ("skill-fuel", LocalizationManager.GetText("skills_skill_bonus_title_1")),
            RewardType.RandomCard => ("goal-cards", LocalizationManager.GetText("prize_card_any")),
            RewardType.CardPack => (ShownPrize.Box(reward.Box).Icon, ShownPrize.Box(reward.Box).Name),
            _ => ("double", LocalizationManager.GetText("prize_double")),
        };
        rewardIcon.Picture = Icons.Get(icon);
        // Diamonds from a video also bring points in an event.
        LiveOpsIcon?.Object.Active = reward.type == RewardType.Hard;
    }

    /// <summary>Shows how many of the videos for the next blueprint were watched.</summary>
    public void SetProgressBar()
    {
        if (progressBar == null)
            return;
        int needed = VideoBlueprints.Needed;
        progressBar.Object.Active = needed > 0;
        progressBar.Set(needed > 0 ? (float)AdManager.videoAds / needed : 0f);
        progressBar.Text = $"{NumberText.Of(AdManager.videoAds)}/{NumberText.Of(needed)}";
        if (needed > 0)
            watchAdsInfoText?.Refresh("gameplay_video_popup_blueprint", NumberText.Of(needed));
        else
            watchAdsInfoText?.Refresh("sub_swipe_blueprint");
    }

    /// <summary>Shows only one button if a subscription makes videos unnecessary, or if this version of the game has no ads.</summary>
    public void RefreshSubscriptionBonusInfo()
    {
        bool needsVideo = SubscriptionContainer.GetActiveSubscription().swipeAdsEnabled;
        bool canWatch = !needsVideo || AdManager.Instance.AdsEnabled;
        watchButton.Object.Active = canWatch;
        declineButton.Object.Active = needsVideo;
        PlaceButtons(both: needsVideo && canWatch);
        watchButton.Text = WatchText(needsVideo);
        subscriptionBonusInfo?.Active = FirebaseRemoteHelper.subConfig is { SubscriptionActive: true } && !SubscriptionContainer.AnySubscriptionActive();
    }

    protected virtual string WatchText(bool needsVideo) =>
        LocalizationManager.GetText(needsVideo ? "video_watch" : "video_claim");

    /// <summary>Stops waiting for a video. If one is still running, the popup pays no reward for it.</summary>
    protected virtual void ForgetVideo() => video.Stop();

    /// <summary>Called when the video was closed without a reward, or couldn't be shown. The player may try again.</summary>
    protected virtual void VideoMissed() => canTap = true;

    private IEnumerator<Wait> PlayVideo()
    {
        if (canTap)
        {
            isLooking = watchButton.IsWaiting = GUIController.instance.blockBackButton = true;
            yield return VideoWatch.Arrival;
            if (AdManager.Instance.IsRewardedVideoReady())
                StartVideo();
            else
                ShowNoVideo();
        }
        StopLooking();
        if (!IsOffPopup)
            Close();
    }

    private void StartVideo()
    {
        canTap = false;
        video.Start(Promise);
        if (IsOffPopup)
            AdManager.Instance.ShowRewardedVideo();
        else
            RewardedVideoAdHelper.TryShowAd(video.Miss);
    }

    private void ShowNoVideo()
    {
        ForgetVideo();
        adNotLoadedPopup.Show();
        if (IsOffPopup)
            return;
        Close();
        adNotLoadedPopup.StayAlone();
    }

    /// <summary>Ends the wait for a video: the back key works again, and the button shows its text.</summary>
    private void StopLooking()
    {
        if (!isLooking)
            return;
        isLooking = watchButton.IsWaiting = GUIController.instance.blockBackButton = false;
        playing?.Stop();
    }
}
