using System.Collections.Generic;
using Engine;

/// <summary>The badge on the shop's tab. Appears for new boosts, new offers, free packs and doubled cash.</summary>
public sealed class PerkNotificationController : IngameNotificationController
{
    private const float CheckSeconds = 1f;

    private static readonly Saved<bool> savedState = new("DoubleCashNotificationState", false);

    public bool shouldShow;

    public static PerkNotificationController? instance => World.One<PerkNotificationController>();

    private static bool IsShopOpen => PremiumShopController.instance is { isShow: true };

    // During the first tutorials the shop has no news, so that the badge doesn't distract from them.
    private static bool HasFreePack =>
        TutorialController.tutorialFinished && PremiumShopController.instance is { } shop
        && (BlueprintsPacksController.blueprintsToCollect > 0 || (shop.Has(Shelf.BlueprintPacks) && PremiumShopController.freeBlueprintUnlocked));

    private static bool HasVideo =>
        TutorialController.tutorialFinished && PremiumShopController.instance is { cashMultiplier: not null } && BonusCashAds.canShowIndicator;

    /// <summary>Whether there is news that the player hasn't seen in the shop. Saved, because each ascend builds a new badge.</summary>
    public bool notificationState
    {
        get => savedState.Value;
        private set => savedState.Value = value;
    }

    protected override int Prizes => HasFreePack ? 1 : 0;

    public override void SetNotification(bool set)
    {
        notificationState = set && !IsShopOpen;
        base.SetNotification(notificationState);
    }

    public void NotificationEvent() => SetNotification(true);

    /// <summary>Called when the doubled cash has ended. The badge appears if the player can get more of it.</summary>
    public void ShouldShowNotification() => shouldShow |= BonusCashAds.adsToWatch > 0 && BonusCashAds.canActivateDoubleCash;

    /// <summary>Brings the badge back if it was shown when the game ended, or before the race was loaded again.</summary>
    public void ShouldShowNotificationOnStart()
    {
        if (notificationState)
            shouldShow = true;
    }

    /// <summary>Hides the badge when the shop opens.</summary>
    public void DeactiveNotification()
    {
        if (IsShopOpen)
            SetNotification(false);
    }

    /// <summary>Car keys don't count, because the player uses them in the garage.</summary>
    private void ShowBoost()
    {
        if (PerkManager.Instance.LastAdded != PerkType.CarChange)
            NotificationEvent();
    }

    /// <summary>Another tab that opens changes nothing here.</summary>
    protected override bool Condition() => notificationState;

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
            // Skip the checks while the badge counts a pack: one of them asks whether the device is online, which is slow.
            int shown = badge?.Count ?? 0;
            if (!IsShopOpen && shown <= 0 && (shouldShow || HasFreePack || (shown == 0 && HasVideo)))
            {
                shouldShow = false;
                SetNotification(true);
            }
            yield return new WaitForSeconds(CheckSeconds);
        }
    }

    protected override void OnDestroyed()
    {
        PerkManager.Instance.AddPerkAction -= ShowBoost;
        WelcomePackConditions.NextPackAction -= NotificationEvent;
        if (World.One<GameController>() is { } race)
            race.BonuCashActiveAction -= ShouldShowNotification;
    }
}
