using System;
using System.Collections.Generic;
using Engine;

/// <summary>Shows the shop's current offer in a window of its own at the start of the game.</summary>
public sealed class WelcomePackPopup : Popup
{
    private const float TimerSeconds = 1f;

    /// <summary>True when the offer at the start of the game was closed or left out.</summary>
    public static bool isShowed;

    /// <summary>
    /// Several windows call <see cref="ShowPopupOnGameStart"/> when they close, but the offer appears only once after each start of the game.
    /// </summary>
    private static bool wasOffered;

    public SpecialDealItem welcomeOffer = null!;
    public SpecialDealItem specialOffer = null!;

    public static WelcomePackPopup Build(Transform parent)
    {
        var popup = Make<WelcomePackPopup>(parent, "shop_offer", 530f, 296f);
        popup.AddCross();
        Transform inside = popup.frame.Frame.Transform;
        popup.welcomeOffer = SpecialDealItem.Create(inside, "WelcomeWindow").Held(Align.Top, 0f, 46f, 512f, SpecialDealItem.Height);
        popup.specialOffer = SpecialDealItem.Create(inside, "SpecialWindow").Held(Align.Top, 0f, 46f, 512f, SpecialDealItem.Height);
        return popup;
    }

    public void ShowPopupOnGameStart()
    {
        bool isOn = FirebaseRemoteHelper.packsPopupConfig is { } config
            && (WelcomePackConditions.actualPackId == 0 ? config.WelcomePackShow : config.SpecialPackShow);
        // Leave out an offer that the play budget can't pay for before it ends.
        if (isOn && !wasOffered && WelcomePackConditions.GetActualPack() is { } pack
            && (decimal)pack.priceDollars <= PlayBudget.AmountIn(new TimeSpan(WelcomePackConditions.timeToFinishPack)))
        {
            wasOffered = true;
            // The first tutorial begins after this offer was closed, so the offer must not wait for the tutorial's end.
            if (TutorialController.tutorialFinished)
                Doorbell.Ring(Visitor.Offer, Show, static () => WelcomePackConditions.GetActualPack() != null);
            else
                Show();
        }
        else if (!wasOffered)
        {
            isShowed = true;
        }
    }

    public void Show()
    {
        UpdatePopup();
        if (Open())
            StartRoutine(RunTimer());
    }

    public void UpdatePopup() => SpecialDealsController.Show(welcomeOffer, specialOffer);

    public override void Close()
    {
        if (!Leave())
            return;
        isShowed = true;
        BlueprintAnimationContainer.PlayAnimation();
    }

    private IEnumerator<Wait> RunTimer()
    {
        while (isActive)
        {
            string left = SpecialDealsController.TimeLeft;
            (welcomeOffer.Object.Active ? welcomeOffer : specialOffer).UpdateTimer(left);
            yield return Wait.Unscaled(TimerSeconds);
        }
    }
}
