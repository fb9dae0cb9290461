/*
 * Opens and closes the windows of the race scene, mostly for button handlers that reach a window
 * through a field here or through a static manager. The tab buttons go through one toggle that
 * respects lockers, while the handlers for the larger panes close the menu panel first and then
 * show their own window. Windows that a scene may lack are nullable, and a call for a missing one
 * opens nothing. ShowBlend and HideBlend share the active state of the blend, which keeps their
 * blur calls in pairs.
 */
using System;
using Engine;
using static Engine.Life;

/// <summary>The windows of the race scene, and what opens them.</summary>
public sealed partial class GUIController
{
    /// <summary>
    /// The null! only quiets the compiler: these fields must be assigned before a method here uses
    /// them, or the call throws.
    /// </summary>
    public OptionsPane optionsPane = null!;
    public UpgradeInfoPopup upgradeInfo = null!;
    public FailPopup failPopup = null!;
    public YesNoPopup yesNoPopup = null!;
    public InfoPopup infoPopup = null!;
    public NoInternetPopup noInternetPopup = null!;
    public GenericPopup locationPermissionPopup = null!;
    public ExitPopup exitPopup = null!;
    public SceneObject thanksPopup = null!;
    public SceneObject blend = null!;
    public Template<ReloadBlend> loaderBlendTemplate = null!;
    public RaterWindow? rater;
    public RaterWindow2? rater2;

    // Null in a scene that has no such screen.
    public AchievmentPaneController? achievmentsPane;
    public GarageController? garage;
    public FriendsController? friends;
    public CompetitionController? competition;
    public MenuCompetitionController? competitionMenuView;
    public DailyController? daily;
    public SceneObject? dailyButton;
    public SceneObject? guildButton;
    public AdPopup? adPopup;
    public AdOffPopup? adOffPopup;
    public TapRewardAdPopup? tapRewardAdPopup;
    public BuyBoxPopup? buyBoxPopup;
    public PlayerPrefsConflictPopup? playerPrefsConflictPopup;
    public FacebookConflictPopup? facebookConflictPopup;
    public WelcomePackPopup? welcomePackPopup;
    public StarterPackControler? starterPackController;
    public StarterpackButton? starterPackButton;
    public TournamentButtonController? tournamentButton;
    public TournamentProgress? tournamentProgress;

    /// <summary>
    /// While GetLockerState(0) is true, the tap does nothing, so it doesn't close an open tab
    /// either.
    /// </summary>
    public void BasicUpgradesButton() => ToggleTab(MenuPanelEnum.BasicUpgrades, locker: 0);

    public void SkillsMenuButton() => ToggleTab(MenuPanelEnum.SkillsMenu, locker: 1);

    /// <summary>
    /// A negative locker skips the locker check, so this tab opens whatever the lockers say.
    /// </summary>
    public void AscendUpgradesButton() => ToggleTab(MenuPanelEnum.AscendUpgrades, locker: -1);

    public void CardsMenuButton() => ToggleTab(MenuPanelEnum.CardsMenu, locker: 3);

    public void PremiumShopButton()
    {
        // The menu closes even in a scene without a shop, because only the second call depends on
        // the instance.
        MenuPanel.instance.Close();
        PremiumShopController.instance?.Show();
    }

    public void ShowOptions()
    {
        MenuPanel.instance.Close();
        optionsPane.Show();
    }

    public void ShowAchievments()
    {
        MenuPanel.instance.Close();
        achievmentsPane?.Show();
    }

    public void ShowGarage()
    {
        MenuPanel.instance.Close();
        garage?.Show(false);
    }

    public void ShowLeaderboards()
    {
        MenuPanel.instance.Close();
        friends?.Show();
    }

    public void ShowCompetition()
    {
        MenuPanel.instance.Close();
        competition?.Show();
    }

    public void OpenGuildPane()
    {
        // Goes further than the other handlers, which close only the menu panel.
        CloseAllWindows();
        GuildManager.OpenGuildWindow(null);
    }

    public void OpenTournament() => TournamentManager.OpenTournamentPopup();

    /// <summary>
    /// The cast isn't checked: a number without a matching enum member is passed on as it is.
    /// </summary>
    public void ShowUpgradeInfo(int type) => upgradeInfo.Show((BasicUpgradeType)type);

    public void ShowBuyBoxPopup(int type)
    {
        // Init comes first, so that the popup knows its box type by the time it is shown.
        buyBoxPopup?.Init(type);
        buyBoxPopup?.Show();
    }

    public void ShowAdPopup()
    {
        // The reward is drawn and stored on the controller before the popup opens, and also when
        // the scene has no such popup.
        AdRewardController.Instance.currentReward = AdRewardController.Instance.GetReward();
        adPopup?.Show();
    }

    public void ShowTapRewardAdPopup() => tapRewardAdPopup?.Show();

    /// <summary>Opens the login calendar when there is something to collect, or always when forced.</summary>
    public void ShowDaily(bool force)
    {
        if (!force && !DailyManager.Instance.CanCollectDaily())
            return;
        ChallengeWindowController.ShowDailyRewards();
        // Alive comes first, because the garage may be missing from the scene or already
        // destroyed.
        if (Alive(garage) && garage.Object.ActiveInTree)
            garage.Close();
    }

    public void ShowRater()
    {
        // Only variant 1 leads to rater2. If the chosen window is null, nothing opens, and the
        // other one doesn't step in.
        if (Quorvi.Rater.Controller.AppRaterController.RaterWindowVariant == 1)
            rater2?.Show();
        else
            rater?.Show();
    }

    public void ShowThanksPopup() => thanksPopup.Need<ThanksPopup>().Show();

    public void CloseThanksPopup() => thanksPopup.Need<ThanksPopup>().Close();

    public void ShowStarterPackButtonFunction() =>
        starterPackController?.ShowStarterPack(StarterPackManager.LoadLastStarterPackIndex(), forceShow: true);

    public void ShowStarterPack(int index)
    {
        // While the login calendar is shown, the pack is held back and the button isn't
        // initialised either.
        if (IsShown(daily))
            return;
        starterPackController?.ShowStarterPack(index, forceShow: false);
        starterPackButton?.Init();
    }

    /// <summary>Dims the screen while something is on its way; popups stay in front.</summary>
    public void ShowBlend()
    {
        // A second call changes nothing, so addBlurOnWindow runs once for each time the blend
        // appears. Calls aren't counted: a single HideBlend ends the blend after several ShowBlend
        // calls.
        if (blend.Active)
            return;
        GameController.Instance.addBlurOnWindow();
        // Taken before the blend becomes active, so that its first drawing already has the
        // picture.
        blend.Need<Backdrop>().Take();
        blend.Active = true;
    }

    public void HideBlend()
    {
        if (!blend.Active)
            return;
        GameController.Instance.removeBlurOnWindow();
        blend.Active = false;
        // Frees the picture only after the blend is off, so it is never drawn with the veil alone.
        blend.Need<Backdrop>().Drop();
    }

    public void ShowInfoPopup(string translationId, Action? onClose = null, params string[] parameters) =>
        infoPopup.Show(translationId, onClose, parameters);

    public void ShowLocationPermissionPopup(Action? accept, Action? deny, Action? close) =>
        locationPermissionPopup.Show(accept, deny, close);

    /// <summary>A developer's control: forgets everything the player owns.</summary>
    public void DebugResetPlayerPrefs() => PlayerPrefsController.DeleteAll();

    /// <summary>A tab's button opens its tab, and closes the menu when that tab is shown.</summary>
    private static void ToggleTab(MenuPanelEnum tab, int locker)
    {
        MenuPanel panel = MenuPanel.instance;
        // Comes before the toggle, so a locked tab neither opens nor closes. With the skills tab
        // open, its own button closes the panel, while the cards button switches to the cards.
        if (locker >= 0 && panel.lockerController.GetLockerState(locker))
            return;
        if (panel.menuPanelEnum == tab)
            panel.Close();
        else
            panel.Show(tab, force: false, cameraChange: true);
    }
}
