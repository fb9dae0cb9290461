using System.Collections.Generic;
using Engine;

/// <summary>Opens the right window for an offer. It waits until no tutorial, boss fight or other window is in the way.</summary>
public sealed class StarterPackControler : Component
{
    private const float TutorialSeconds = 2f;

    public CarStarterPackWindowController carStarterPackWindowController = null!;
    public CurrencyPremiumCollectStarterPackWindowController currencyPremiumCollectStarterPackWindowController = null!;
    public DoubleStarterPackController doubleStarterPackController = null!;
    public MythicCardPackController mythicCardPackController = null!;

    /// <summary>The badge on the offer's button. It points to a new offer if offers don't open by themselves.</summary>
    public Badge indicator = null!;

    private Routine? waiting;

    private StarterPackWindowController[] Windows =>
        [carStarterPackWindowController, currencyPremiumCollectStarterPackWindowController, doubleStarterPackController, mythicCardPackController];

    private static bool IsTutorialOver => FirebaseRemoteHelper.TaskTutorialActive
        ? TaskTutorialController.StarterPackUnlocked
        : TutorialController.GetStep() == TutorialStep.Finish && !CardSetTutorialController.isShowing;

    public static StarterPackControler Build(Transform popups)
    {
        var offers = SceneObject.With<StarterPackControler>();
        offers.carStarterPackWindowController = CarStarterPackWindowController.Build(popups);
        offers.currencyPremiumCollectStarterPackWindowController = CurrencyPremiumCollectStarterPackWindowController.Build(popups);
        offers.doubleStarterPackController = DoubleStarterPackController.Build(popups);
        offers.mythicCardPackController = MythicCardPackController.Build(popups);
        return offers;
    }

    /// <param name="index">The row of the offer.</param>
    /// <param name="forceShow">True if the player has asked for the offer. The window then opens even during a boss fight.</param>
    public void ShowStarterPack(int index, bool forceShow)
    {
        if (!IsTutorialOver)
        {
            // Stop an earlier wait, so that only one offer opens after the tutorial.
            waiting?.Stop();
            waiting = StartRoutine(WaitForTutorialEnd(index));
            return;
        }
        if (!forceShow && FirebaseRemoteHelper.packsPopupConfig is not { StarterPackShow: true })
        {
            indicator.Count = Badge.Dot;
            return;
        }
        if (forceShow)
            Open(index);
        else
            Doorbell.Ring(Visitor.StarterPack, () => Open(index), () => StarterPackManager.LoadLastStarterPackIndex() == index && GUIController.instance.starterPackButton.Object.Active);
    }

    public StarterPackWindowController? SelestStarterPackWindow(IAPData pack) => pack.type switch
    {
        IAPType.MixedCar => carStarterPackWindowController,
        IAPType.CurrencyPremiumCollect => currencyPremiumCollectStarterPackWindowController,
        IAPType.DoublePack => doubleStarterPackController,
        IAPType.MythicPackCollect or IAPType.MythicPackPremium => mythicCardPackController,
        _ => null,
    };

    /// <summary>For developers: opens an offer at once, even during a tutorial or a boss fight.</summary>
    public void DebugShowPack(int index) => Open(index);

    /// <summary>Closes the window of an offer after a purchase.</summary>
    public void CloseWindows()
    {
        foreach (StarterPackWindowController window in Windows)
        {
            if (window.isActive)
                window.Close();
        }
    }

    private void Open(int index)
    {
        indicator.Count = 0;
        GUIController.instance.tournamentButton?.SetParticleActive(false);
        if (StarterPackContainer.Instance.GetStarterPack(index) is { } offer && IAPContainer.Instance.GetIAP(offer.iapID) is { } pack)
            SelestStarterPackWindow(pack)?.Show(index);
    }

    private IEnumerator<Wait> WaitForTutorialEnd(int index)
    {
        while (!IsTutorialOver)
            yield return Wait.Unscaled(TutorialSeconds);
        ShowStarterPack(index, forceShow: false);
    }
}
