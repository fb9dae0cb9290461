/*
 * Opens popups and switches parts of the UI on demand, so that they can be seen without first
 * reaching them in play. Most methods pass one call on to the controller that owns the window. The
 * tournament popups get a made-up tournament from Unheld, with just the times that the popup is
 * given here.
 */
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <content>Opens windows, and switches tabs, buttons, the picture quality and the language.</content>
public sealed partial class DebugButtonsController
{
    private const float SecondsLeft = 100f;

    private static GUIController Gui => GUIController.instance;

    public void ShowRater() => Gui.ShowRater();

    public void StartAdsTut() => TutorialController.StartAdsTutorial(true);

    /// <summary>
    /// Does nothing while there is no ascend reward.
    /// </summary>
    public void ShowAscendPopup() => GameController.Instance.ascendReward?.Show();

    /// <summary>Unlocks the tabs of upgrades, skills, crew and cards. The shop's tab stays as it is.</summary>
    public void UnlockMenus()
    {
        for (int tab = 0; tab <= 3; tab++)
            MenuPanel.instance.UnlockMenu(tab);
    }

    /// <summary>
    /// Lowers the required stage to 1. The field is static, and nothing in this class sets it back.
    /// </summary>
    public void UnlockChallenges() => ChallengeWindowController.stageToUnlockChallenge = 1;

    public void showStartTournamentWindow() => Gui.startTournamentPopup.Show(Unheld(new Tournament { timeToJoinEnd = SecondsLeft }), isOpen: true);

    public void showActiveTournamentWindow() => Gui.activeTournamentPopup.Show(Unheld(new Tournament { timeToEnd = SecondsLeft }));

    public void showFinishTournamentWindow()
    {
        var reward = new Reward(1, 2, [new("b", 5), new("b", 5), new("p", 100), new("c", 100)]);
        Gui.finishTournamentPopup.Show(Unheld(new Tournament()), position: 1, value: 0.0, drivers: 2, TournamentPrizes.Show(reward));
    }

    public void ChangeQuality() => ShaderGlobalVariableSetter.instance?.ChangeQuality();

    public void ShowStarterpackButton() => Flip(Gui.starterPackButton.Object);

    public void ShowTournamentButton() => Flip(tournamentButton);

    public void ShowDailyButton() => Flip(Gui.dailyButton);

    public void SwitchTo(string translation)
    {
        // The language changes first, so that the race is loaded with the new one in place.
        LocalizationManager.SwitchTo(translation);
        ReloadBlend.LoadRace();
    }

    public void NextWelcomePack() => WelcomePackConditions.ShowNextPack();

    public void ShowWelcomePackPopup() => PremiumShopController.ShowWelcomePackPopup();

    /// <summary>Opens the offer with the typed product id; without such an offer nothing opens.</summary>
    public void ShowPackWithId()
    {
        string id = packIdInput.Text.Trim();
        // An id that IAPContainer doesn't know is handed to the welcome packs, which have their
        // own lookup.
        if (IAPContainer.Instance.GetIAP(id) is not { } pack)
        {
            WelcomePackConditions.ShowPackWithId(id);
            return;
        }
        // A negative index means that the product exists but isn't a starter pack. Returning here
        // keeps both debug calls below from running.
        int index = StarterPackContainer.Instance.GetStarterPackIndex(id);
        if (index < 0)
            return;
        // The manager takes the product itself, the window its index in the container; both must
        // come from the same id.
        StarterPackManager.DebugShowPack(pack);
        Gui.starterPackController.DebugShowPack(index);
    }

    public void ShowGoogleConflictPopup() => Gui.facebookConflictPopup?.Show("", [], AccountType.GoogleAccount, null);

    public void LinkPlayfabWithCustomToken() => SocialMedia.LinkPlayfabWithCustomId();

    public void GetGooglePlayToken() => SocialMedia.GetGooglePlayToken();

    /// <summary>
    /// Works from the current state, so a second press undoes the first.
    /// </summary>
    private static void Flip(SceneObject button) => button.Active = !button.Active;

    /// <summary>Sets the goal of a tournament that isn't really held.</summary>
    private static Tournament Unheld(Tournament tournament)
    {
        // Changes the given object and returns the same one, so that it can be used inside an
        // argument.
        tournament.competitionKey = TournamentManager.stageKey;
        return tournament;
    }
}
