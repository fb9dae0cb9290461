/*
 * Opens the race scene's windows; buttons and other code call these methods, most of which only
 * pass the call on to a popup or pane held in a field. The tab buttons go through ToggleTab, which
 * opens, switches or closes the MenuPanel. ShowBlend and HideBlend work as a pair: CatchesTaps
 * tells whether a wait is running, while the blend object stays active until its fade-out has
 * ended.
 */
using System;
using Engine;

/// <summary>The windows of the race scene, and what opens them.</summary>
public sealed partial class GUIController
{
    private const double BlendSeconds = 0.2;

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

    private Tween? blending;

    public void BasicUpgradesButton() => ToggleTab(MenuPanelEnum.BasicUpgrades, locker: 0);

    /// <summary>
    /// The locker is the tab's place in the bar, not its enum value: skills is 2 in the enum but 1
    /// in the bar.
    /// </summary>
    public void SkillsMenuButton() => ToggleTab(MenuPanelEnum.SkillsMenu, locker: 1);

    /// <summary>
    /// With -1, ToggleTab skips the padlock check, so this tab opens even while its padlock is set.
    /// </summary>
    public void AscendUpgradesButton() => ToggleTab(MenuPanelEnum.AscendUpgrades, locker: -1);

    public void CardsMenuButton() => ToggleTab(MenuPanelEnum.CardsMenu, locker: 3);

    public void ShowOptions()
    {
        // Even if the panel is already down, this call closes a shop that is open.
        MenuPanel.instance.Close();
        optionsPane.Show();
    }

    public void ShowUpgradeInfo(int type) => upgradeInfo.Show((BasicUpgradeType)type);

    public void ShowThanksPopup() => thanksPopup.Need<ThanksPopup>().Show();

    public void CloseThanksPopup() => thanksPopup.Need<ThanksPopup>().Close();

    /// <summary>Dims the screen while the game waits for an answer from the service. Popups stay in front.</summary>
    public void ShowBlend()
    {
        Backdrop dark = blend.Need<Backdrop>();
        // A fading blend is still active but catches no taps, so a new wait may start then. Calls
        // during a wait aren't counted: one HideBlend ends it.
        if (blend.Active && dark.CatchesTaps)
            return;
        WindowCounts.AddBlurring();
        dark.Follow();
        dark.CatchesTaps = true;
        blend.Active = true;
        FadeBlend(dark, 1f);
    }

    /// <summary>Ends the wait. The picture still fades, but the race goes on and gets the taps.</summary>
    public void HideBlend()
    {
        Backdrop dark = blend.Need<Backdrop>();
        // Keeps RemoveBlurring paired with the AddBlurring of ShowBlend when no wait is running.
        if (!blend.Active || !dark.CatchesTaps)
            return;
        WindowCounts.RemoveBlurring();
        dark.Leave();
        dark.CatchesTaps = false;
        FadeBlend(dark, 0f);
    }

    public void ShowInfoPopup(string translationId, Action? onClose = null, params string[] parameters) =>
        infoPopup.Show(translationId, onClose, parameters);

    public void ShowLocationPermissionPopup(Action? accept, Action? deny, Action? close) =>
        locationPermissionPopup.Show(accept, deny, close);

    /// <summary>For developers: deletes everything that the player owns.</summary>
    public void DebugResetPlayerPrefs() => PlayerPrefsController.DeleteAll();

    private void FadeBlend(Backdrop dark, float goal)
    {
        // Two fades must not write the same colour. The new one starts at the current opacity:
        // hidden at 0.5, the blend is at 0.25 when t is 0.5.
        blending?.Stop();
        float from = dark.Color.A;
        blending = Tween.Run(
            dark, BlendSeconds, t => dark.Color = Color.White.Fade(from + ((goal - from) * t)),
            done: () =>
            {
                if (goal > 0f)
                    return;
                blend.Active = false;
                dark.Drop();
            });
    }

    /// <summary>Opens a tab of the menu. If the tab is already open, closes the menu.</summary>
    private static void ToggleTab(MenuPanelEnum tab, int locker)
    {
        MenuPanel panel = MenuPanel.instance;
        if (locker >= 0 && panel.lockerController.GetLockerState(locker))
            return;
        Pointers.Replaced(panel.Tab(tab).Object);
        // Closing resets menuPanelEnum to None, so a match means that the panel is open on this
        // tab.
        if (panel.menuPanelEnum == tab)
            panel.Close();
        else
            panel.Show(tab, force: false, cameraChange: true);
    }
}
