using System;
using System.Collections.Generic;
using Engine;

/// <summary>The panel that slides up over the race with the upgrades, the crew, the skills and the cards.</summary>
public sealed partial class MenuPanel : Component, IClose
{
    public const double SlideSeconds = 0.5;

    private const float HeightIn3To4 = 520f;

    public MenuPanelEnum menuPanelEnum = MenuPanelEnum.None;
    public RectTransform buttonsBar = null!;
    public RectTransform basicUpgradesContent = null!;
    public SceneObject basicUpgrades = null!;
    public SceneObject ascendUpgrades = null!;
    public SceneObject skillsMenu = null!;
    public SceneObject cardsMenu = null!;
    public RectTransform rectTransform = null!;
    public SceneObject closeButton = null!;
    public MenuGearScore menuGearScore = null!;
    public List<Raycaster> canvasParent = [];
    public SoundSource openSound = null!;
    public SoundSource slideSound = null!;
    public SceneObject unlockCrewFade = null!;
    public MenuLockerController lockerController = null!;
    public MenuTextButtonController textButtonController = null!;

    /// <summary>Whether the game's window is nearly 3:4. Then the race's bars are hidden while the panel is open.</summary>
    public bool resolution3to4;

    private float height;
    private Tween? slide;

    /// <summary>Raised when the panel slides open or changes its tab, but not when it opens without animation.</summary>
    public event Action? ShowAction;

    /// <summary>Raised when the panel slides closed, but not by <see cref="ForceClose"/>.</summary>
    public event Action? CloseAction;

    public static MenuPanel instance => World.Need<MenuPanel>();

    public bool isShow { get; private set; }

    /// <summary>It is open, and no other window lies over it.</summary>
    public bool IsInFront => GUIController.instance.NewestWindow == Object;

    /// <summary>The height of the panel's upper edge above the lower edge of the screen, also while the panel slides.</summary>
    public float Top => rectTransform.LocalPosition.Y + rectTransform.Height - OpenY;

    private static bool IsCrewOpen => TaskTutorialController.newTutorialEnabled
        ? TaskTutorialController.AscendUnlocked
        : TutorialController.AscendTutorialEnd();

    private float OpenY => GUIController.instance.mainCanvas.Height * -0.5f;

    private float ClosedY => OpenY - rectTransform.Height + (buttonsBar.Height * 0.5f);

    private SceneObject? OpenTab => menuPanelEnum switch
    {
        MenuPanelEnum.BasicUpgrades => basicUpgrades,
        MenuPanelEnum.AscendUpgrades => ascendUpgrades,
        MenuPanelEnum.SkillsMenu => skillsMenu,
        MenuPanelEnum.CardsMenu => cardsMenu,
        _ => null,
    };

    public void Init()
    {
        BasicUpgradeItemsController.instance.Init();
        AscendTeamMemberItemsController.instance?.Init();
        SkillItemsController.instance?.Init();
        textButtonController.SetIcons(-1);
        CloseAllMenus();
        PlaceAt(ClosedY);
        // A tap on a locked tab must reach the race, not the closed panel behind the tab.
        SetInput(false);
        closeButton.Active = false;
        lockerController.UnlockAction += textButtonController.UnlockTextButton;
    }

    /// <summary>Opens the panel on a tab, or changes the tab of the open one.</summary>
    public void Show(MenuPanelEnum tab, bool force, bool cameraChange)
    {
        SetInput(true);
        bool opens = !isShow;
        if (opens)
        {
            slideSound.Play();
            GUIController.instance.AddToBackQueue(Object);
            GUIController.instance.HoldEffects();
            if (cameraChange)
                GameController.Instance.blend?.ChangeCameraFrame(Quorvi.CameraManager.MenuFrame);
        }
        menuPanelEnum = tab;
        SwichMenu(tab);
        isShow = true;
        GameController.Instance.RefreshOpponentGearscorePosition();
        if (force)
            PlaceAt(OpenY);
        else
            SlideTo(OpenY);
        closeButton.Active = true;
        menuGearScore.Show();
        GUIController.instance.cashBarController.Hide();
        NitroPanel.instance.OnHide();
        MakeRoom();
        if (!force)
            ShowAction?.Invoke();
    }

    public void Close()
    {
        if (!isShow)
        {
            // Screens that open over the race call this first. The panel is closed already, but the shop may be open.
            CloseAllMenus();
            return;
        }
        openSound.Play();
        slideSound.Play();
        MenuObject? left = OpenTab?.Get<MenuObject>();
        Leave();
        // The tab that was open stays visible while the panel slides down, but takes no more taps.
        left?.groupObject.Opacity = 1f;
        SlideTo(ClosedY, () => left?.groupObject.Opacity = 0f);
        CloseAction?.Invoke();
    }

    /// <summary>Closes at once, without sound or slide.</summary>
    public void ForceClose()
    {
        if (!isShow)
        {
            CloseAllMenus();
            return;
        }
        Leave();
        PlaceAt(ClosedY);
        // CloseAction isn't raised here, so enable the race's buttons again.
        GUIController.instance.EnableButtons();
    }

    public void SwichMenu(MenuPanelEnum tab)
    {
        openSound.Play();
        CloseAllMenus();
        switch (tab)
        {
            case MenuPanelEnum.BasicUpgrades:
                BasicUpgradeItemsController.instance.Show();
                break;
            case MenuPanelEnum.AscendUpgrades:
                AscendTeamMemberItemsController.instance?.Show();
                break;
            case MenuPanelEnum.SkillsMenu:
                SkillItemsController.instance?.Show();
                break;
            case MenuPanelEnum.CardsMenu:
                CardsMenuController.instance?.Show();
                break;
        }
        textButtonController.SetIcons(tab.Place());
        GameController.Instance.ForceSetIngameNotifications();
    }

    public void CloseAllMenus()
    {
        unlockCrewFade.Active = false;
        BasicUpgradeItemsController.instance.Close();
        AscendTeamMemberItemsController.instance?.Close();
        SkillItemsController.instance?.Close();
        CardsMenuController.instance?.Close();
        PremiumShopController.instance?.Close(false);
    }

    /// <summary>Shows or hides the race's progress bar, but not the buttons beside it.</summary>
    public static void SetVisibleProgress(bool visible) => ProgressBarController.instance.face.Object.Active = visible;

    public void SetLockers()
    {
        SetLocker(MenuPanelEnum.BasicUpgrades, TutorialController.GetUpgradeTutorialFinish() || TutorialController.IsIn(TutorialType.Upgrade) || TutorialController.IsIn(TutorialType.BossLose));
        SetLocker(MenuPanelEnum.SkillsMenu, (TutorialController.GetSkillTutorialFinish() || TutorialController.IsIn(TutorialType.Skills) || TutorialController.IsIn(TutorialType.Ascending)) && SkillItemsController.instance != null);
        lockerController.SetLocker(MenuPanelEnum.AscendUpgrades.Place(), !IsCrewOpen);
        SetLocker(MenuPanelEnum.CardsMenu, (TutorialController.GetCardTutorialFinish() || TutorialController.IsIn(TutorialType.Cards)) && CardsMenuController.instance != null);
        SetLocker(MenuPanelEnum.PremiumShop, PremiumShopController.instance != null);
    }

    public void UnlockMenu(int locker) => lockerController.UnlockMenu(locker);

    public TabButton Tab(MenuPanelEnum tab) => lockerController.bar.Tabs[tab.Place()];

    protected override void OnCreated()
    {
        rectTransform = Rect;
        height = rectTransform.Height;
        basicUpgrades.Active = true;
        ascendUpgrades.Active = true;
        skillsMenu.Active = true;
        cardsMenu.Active = true;
        SetLockers();
        FitWindow();
    }

    protected override void OnResized()
    {
        FitWindow();
        PlaceAt(isShow ? OpenY : ClosedY);
        MakeRoom();
    }

    /// <summary>Hides the race's bars while the open panel leaves no room for them.</summary>
    private void MakeRoom()
    {
        bool visible = !(isShow && resolution3to4);
        SetVisibleProgress(visible);
        if (GUIController.instance.tournamentProgress is { } progress)
            progress.Object.Active = visible;
    }

    private void FitWindow()
    {
        resolution3to4 = Screen.Aspect is > 0.7f and < 0.8f;
        // In wider windows, the panel keeps its share of the height, so that the player's car stays visible.
        rectTransform.Height = resolution3to4 ? HeightIn3To4 : height * MathF.Min(1f, Quorvi.CameraManager.Narrow / Screen.Aspect);
    }

    private void SetLocker(MenuPanelEnum tab, bool open)
    {
        lockerController.SetLocker(tab.Place(), !open);
        textButtonController.SetTextButtonActive(tab.Place(), open);
    }

    /// <summary>What <see cref="Close"/> and <see cref="ForceClose"/> have in common.</summary>
    private void Leave()
    {
        SetInput(false);
        GameController.Instance.blend?.ChangeCameraFrame(Quorvi.CameraManager.GamePlayFrame);
        isShow = false;
        GameController.Instance.RefreshOpponentGearscorePosition();
        textButtonController.SetIcons(-1);
        GUIController.instance.LeaveBackQueue(Object);
        GUIController.instance.ReleaseEffects();
        closeButton.Active = false;
        menuGearScore.Hide();
        GUIController.instance.cashBarController.Show();
        NitroPanel.instance.OnShow();
        menuPanelEnum = MenuPanelEnum.None;
        CloseAllMenus();
        MakeRoom();
    }

    private void SetInput(bool on)
    {
        foreach (Raycaster raycaster in canvasParent)
            raycaster.Enabled = on;
    }

    private void PlaceAt(float y)
    {
        slide?.Stop();
        rectTransform.LocalPosition = rectTransform.LocalPosition with { Y = y };
    }

    private void SlideTo(float y, Action? done = null)
    {
        slide?.Stop();
        float from = rectTransform.LocalPosition.Y;
        slide = Tween.Run(this, SlideSeconds, t => rectTransform.LocalPosition = rectTransform.LocalPosition with { Y = from + ((y - from) * t) }, Ease.OutCubic, done: done);
    }
}
