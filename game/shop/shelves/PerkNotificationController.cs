using System.Collections.Generic;
using Engine;

/// <summary>The badge on the shop's tab: a boost was won, a free pack waits, or there is a new offer.</summary>
public sealed class PerkNotificationController : IngameNotificationController
{
    private const float CheckSeconds = 1f;

    private static readonly Saved<bool> savedState = new("DoubleCashNotificationState", false);

    public bool notificationState;
    public bool shouldShow;

    public static PerkNotificationController? instance => World.One<PerkNotificationController>();

    private static bool IsShopOpen => PremiumShopController.instance is { isShow: true };

    /// <summary>Whoever is still being taught to drive has no eye for the shop.</summary>
    private static bool HasNews =>
        TutorialController.tutorialFinished && PremiumShopController.instance is { } shop
        && (BlueprintsPacksController.blueprintsToCollect > 0
            || (shop.cashMultiplier != null && BonusCashAds.canShowIndicator)
            || (shop.Has(Shelf.BlueprintPacks) && PremiumShopController.freeBlueprintUnlocked));

    /// <summary>Car keys are used in the garage.</summary>
    private static bool HasBoost => PerkManager.Instance.GetCount(PerkType.Soft) + PerkManager.Instance.GetCount(PerkType.CriticalNitro) > 0;

    public override void SetNotification(bool set)
    {
        notificationState = set && !IsShopOpen;
        base.SetNotification(notificationState);
    }

    public void NotificationEvent() => SetNotification(true);

    /// <summary>The doubled cash is over: is there more of it?</summary>
    public void ShouldShowNotification() => shouldShow |= BonusCashAds.adsToWatch > 0 && BonusCashAds.canActivateDoubleCash;

    /// <summary>The badge that was on when the game ended comes back.</summary>
    public void ShouldShowNotificationOnStart()
    {
        if (savedState.Value)
            shouldShow = true;
    }

    /// <summary>The shop opens: there is nothing left to point at.</summary>
    public void DeactiveNotification()
    {
        if (IsShopOpen)
            SetNotification(false);
    }

    private void ShowBoost()
    {
        if (HasBoost)
            NotificationEvent();
    }

    protected override IEnumerator<Wait> CheckCondition()
    {
        PerkManager.Instance.AddPerkAction += ShowBoost;
        WelcomePackConditions.NextPackAction += NotificationEvent;
        PremiumShopController.ShowAction = DeactiveNotification;
        GameController.Instance.BonuCashActiveAction += ShouldShowNotification;
        ShouldShowNotificationOnStart();
        yield return default;
        while (true)
        {
            // A badge that is lit needs no reason, and asking for the connection is dear.
            if (!IsShopOpen && notificationIcon is not { Active: true } && (shouldShow || HasNews))
            {
                shouldShow = false;
                SetNotification(true);
            }
            yield return new WaitForSeconds(CheckSeconds);
        }
    }

    protected override void OnPaused(bool paused) => savedState.Value = notificationState;

    protected override void OnQuit() => savedState.Value = notificationState;

    protected override void OnDestroyed()
    {
        PerkManager.Instance.AddPerkAction -= ShowBoost;
        WelcomePackConditions.NextPackAction -= NotificationEvent;
        if (World.One<GameController>() is { } race)
            race.BonuCashActiveAction -= ShouldShowNotification;
    }
}
