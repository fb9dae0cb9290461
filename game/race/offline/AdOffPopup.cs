using System;
using Engine;
using Quorvi.Localization;

/// <summary>Welcomes the player back with what the race has earned meanwhile; a video doubles it.</summary>
public sealed partial class AdOffPopup : AdPopup
{
    private const float RefreshSeconds = 1f;
    private const float VideoMultiplier = 2f;

    /// <summary>Tickets that the video pays in addition.</summary>
    private const double VideoCollect = 3.0;

    private BigNumber rewardCash;
    private bool rewardAdd;
    private float subscriptionMultiplier = 1f;
    private Routine? refresh;

    protected override bool IsOffPopup => true;

    protected override string Promise => $"<icon=cash> {(Offer * VideoMultiplier).GetAmount()}";

    private BigNumber Offer => rewardCash * subscriptionMultiplier;

    /// <summary>Adds another absence to those that the open popup pays for.</summary>
    /// <returns>False if the popup is closed or has already paid.</returns>
    public bool AddAbsence()
    {
        if (!isActive || rewardAdd)
            return false;
        SetReward();
        return true;
    }

    public override void SetReward()
    {
        rewardAdd = false;
        rewardCash = AddSoftFromOff.GetOfflineSoft();
        awayText.Refresh("welcome_away", TimeText.Of(AddSoftFromOff.GetTimeSinceExit()));
        refresh?.Stop();
        UpdateReward();
        refresh = CallEvery(RefreshSeconds, UpdateReward);
        CountUp();
    }

    /// <summary>The button that takes the amount without a video.</summary>
    public void Collect()
    {
        if (!isActive)
            return;
        Events.Log("welcome_back_skip", isOneTimeEvent: false);
        Close();
    }

    public override void ShowAd()
    {
        if (SubscriptionContainer.GetActiveSubscription().swipeAdsEnabled)
        {
            AdManager.SpecialReward -= Reward;
            AdManager.SpecialReward += Reward;
        }
        else
        {
            Reward(true);
        }
        GameController.Instance.offlineAds = true;
        base.ShowAd();
    }

    /// <summary>Also pays the amount, unless the doubled amount was already paid.</summary>
    public override void Close()
    {
        if (!isActive)
            return;
        ForgetVideo();
        if (!rewardAdd)
            AddSoftFromOff.Pay(Offer);
        base.Close();
        refresh?.Stop();
        ProgressBarController.instance.WinFrom(null);
        ProgressBarController.instance.PlayCashAnimation(Coins);
        PremiumShopController.ShowWelcomePackPopOnGameStart();
    }

    protected override string WatchText(bool needsVideo) =>
        (needsVideo ? "<icon=monitor-play> " : "") + LocalizationManager.GetText("welcome_double");

    protected override void ForgetVideo()
    {
        AdManager.SpecialReward -= Reward;
        base.ForgetVideo();
    }

    protected override void VideoMissed()
    {
        AdManager.SpecialReward -= Reward;
        base.VideoMissed();
    }

    protected override void OnDestroyed() => ForgetVideo();

    /// <summary>Pays the doubled amount. Called when the video was watched, or at once if the player needs no video.</summary>
    private void Reward(bool granted)
    {
        AdManager.SpecialReward -= Reward;
        if (!granted || rewardAdd)
            return;
        BigNumber doubled = Offer * VideoMultiplier;
        if (SubscriptionContainer.GetActiveSubscription().swipeAdsEnabled)
        {
            adRewardPopup.SetReward(doubled);
            adRewardPopup.Show();
        }
        PlayerAmountController.Instance.CollectAmount += VideoCollect;
        AddSoftFromOff.Pay(doubled);
        rewardAdd = true;
    }

    /// <summary>Called every second, so that a subscription that begins while the popup is open raises the amount.</summary>
    private void UpdateReward()
    {
        subscriptionMultiplier = MathF.Max(subscriptionMultiplier, AddSoftFromOff.SubscriptionMultiplier);
        if (counting is not { IsDone: false })
            ShowAmount(1f);
        RefreshSubscriptionBonusInfo();
    }
}
