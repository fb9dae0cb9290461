using System.Collections.Generic;
using Engine;
using Quorvi;

/// <summary>The race from the start of its scene to the end of the game, with its pauses.</summary>
public sealed partial class GameController
{
    /// <summary>How far a finger may slip, in centimetres, before a tap becomes a drag.</summary>
    private const float SlipOfFinger = 0.5f;
    private const float CentimetresPerInch = 2.54f;

    /// <summary>Set when the race's scene is built, like the next fields.</summary>
    public SceneObject? player;
    public PlayerCarController? playerCar;
    public Transform? playerCamera;
    public ModuleTrackController? trackController;
    public BlendController? blend;
    public Mixer? masterMixer;
    public MixerGroup? carMixerGroup;
    public SoundSource? globalButtonSource;
    public Label? nicknameText;
    public SceneObject? CashMultiplerIcon;
    public SceneObject? CashMultiplerIcon2;
    public TutorialGUIControllsr tutorialGUI = null!;
    public AscendRewardPopup? ascendReward;
    public CardAlbumController? cardAlbum;
    public CardsMenuController? cardMenu;
    public AchievmentPaneController? achievmentPane;
    public StarterPackManager? starterPackManager;
    public SkillBase[] skills = [];
    public IngameNotificationController[] ingameNotificationControllers = [];

    /// <summary>Blurs the whole race, if the scene has such an effect. Popups bring a blurred picture of their own.</summary>
    public Component? canvasCamera;

    /// <summary>Whether a popup has offered a reward for a video since the race was loaded.</summary>
    public bool offlineAds;

    /// <summary>Whether the windows of the start are closed, so that the player sees the road.</summary>
    public static bool IsStartOver => World.One<GUIController>() is { adOffPopup: not { isActive: true }, welcomePackPopup: not { isActive: true } };

    private bool afterStart;
    private Routine? softRefresh;

    /// <summary>Offers the pay for the time away as soon as no other window is open.</summary>
    public void ShowAdOffPopup() => GUIController.instance.StartRoutine(ShowAdOffPopupWhenReady());

    /// <summary>Starts the tutorial of a new player, once the offer at the start is closed.</summary>
    public void TutorialStart()
    {
        if (!TutorialController.tutorialFinished)
            StartRoutine(WaitForWelcomePack());
    }

    public void SetDaily()
    {
        if (!TutorialController.GetSkillTutorialFinish())
            return;
        if (TutorialController.GetStep() == TutorialStep.Finish)
            GUIController.instance.ShowDaily(false);
        ShowDailyButton();
    }

    /// <summary>Schedules the reminders for the time away, if the player wants them.</summary>
    public void SetNotifications()
    {
        if (!PlayerDataController.IsNotificationsOn())
            return;
        // Begin with an empty list, so that no reminder is scheduled twice.
        NotificationManager.Instance.DeleteAllNotifications();
        DailyManager.Instance.SetNotification();
        TournamentManager.SetNotifications();
        GameManager.OnQuitNotifications();
        NotificationManager.Instance.SetNotifications();
    }

    protected override void OnCreated()
    {
        if (Instance != this)
        {
            Log.Warn("A second race controller was removed.");
            Object.Destroy();
            return;
        }
        WindowCounts.Reset();
        maxPlayerSpeed = distanceValue + 10f;
        PlayerGearScoreController.Init();
        if (ModuleTrackController.instance is { } track)
        {
            trackController = track;
            track.Init(player!, () => gameStop);
            track.onReset = Reset;
        }
        Curtain.Lift?.Invoke();
        NotificationManager.Instance.Init();
        GameManager.Init();
    }

    protected override void OnStart()
    {
        Pointers.DragThreshold = (int)(Screen.Dpi * SlipOfFinger / CentimetresPerInch) / Screen.PixelsPerUnit;
        cardAlbum?.Init();
        cardMenu?.Init();
        achievmentPane?.Init();
        if (playerCar != null)
        {
            int car = CarManager.Instance.GetCurrentCarID();
            playerCar.speed = carsSpeed;
            playerCar.SpawnCar(OpponentCarContainer.Instance.GetCarColor(car), car);
        }
        blend?.lightController?.Init(trackController?.sun?.Transform);
        TaskTutorialController.CheckStarterPackUnlocked();
        if (!TaskTutorialController.newTutorialEnabled && TutorialController.GetSkillTutorialFinish())
            starterPackManager?.Init();
        TutorialStart();
        SetDaily();
        softRefresh = StaticCoroutineAnchor.StartCoro(PlayerAmountController.Instance.UpdateSoftC());
        if (AscendManager.waitingReward.Value > 0f)
            ascendReward?.Show();
        if (!Nickname.IsSet)
            Nickname.MakeUp();
        nicknameText?.Text = Nickname.Value;
        PlayfabManager.Instance.playerPrefstDifferentDevices += OnPlayerPrefstDifferentDevices;
        AudioController.Instance.Init(masterMixer);
        AddSoftFromOff.AddOfflineSoft(true);
        TournamentManager.TryInit();
        StartIngameNotifications();
        ShowDivision();
        CallLater(ShowDailyButton, 0f);
    }

    protected override void OnDestroyed()
    {
        // The routine runs on an object that survives the scene, and the next race starts a new one.
        StaticCoroutineAnchor.StopCoro(softRefresh);
        if (World.One<PlayfabManager>() is { } backEnd)
            backEnd.playerPrefstDifferentDevices -= OnPlayerPrefstDifferentDevices;
    }

    protected override void OnPaused(bool paused)
    {
        NitroPanel.instance.nitroAmount = 0f;
        if (paused)
        {
            AddSoftFromOff.SaveOpponentInfo(isLeaving: true);
            SaveProgressInFront();
            SetNotifications();
        }
        else if (afterStart)
        {
            NotificationManager.Instance.DeleteAllNotifications();
        }
        ShowDailyButton();
        GameManager.SaveOpponentsInLastSession();
        if (!paused && GameManager.initDone)
            AddSoftFromOff.AddOfflineSoft(false);
        afterStart = true;
        PlayerPrefsController.SaveAll();
    }

    /// <summary>Saves when the player turns to another program. The race goes on, but the player may not come back.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused)
            SaveRace(isLeaving: false);
    }

    protected override void OnQuit()
    {
        GameManager.ForgetReminder();
        SaveRace(isLeaving: true);
    }

    private static void SaveRace(bool isLeaving)
    {
        // If the game is minimised, OnPaused has already saved this. Saving it again would shorten the time away.
        if (!Loop.IsPaused)
            AddSoftFromOff.SaveOpponentInfo(isLeaving);
        SaveProgressInFront();
        GameManager.SaveOpponentsInLastSession();
        PlayerPrefsController.SaveAll();
    }

    private static void SaveProgressInFront()
    {
        List<OpponentController> opponents = OpponentsController.Instance.opponents;
        if (opponents.Count > 0)
            StagesManager.SaveOpponentProgress(opponents[0].opponent, opponents[0].progress);
    }

    private static void ShowDivision()
    {
        League now = League.Of(StagesDataController.LoadCurrentStageNumber());
        GUIController.instance.tournamentProgress?.SetProgress(now.StageInDivision);
        GUIController.instance.competitionMenuView?.TournamentAnimation(now.Division);
    }

    private static void ShowDailyButton()
    {
        if (TutorialController.tutorialFinished)
            GUIController.instance.dailyButton?.Active = true;
    }

    private static IEnumerator<Wait> ShowAdOffPopupWhenReady()
    {
        // Wait for the store, which knows the subscription, and for the player's choice of a saved game. The earnings depend on both.
        while ((!InAppStore.IsReady && SocialMedia.IsLoggedToGoogle()) || PlayfabManager.Instance.IsAsking)
            yield return default;
        if (GUIController.instance.adOffPopup is { } popup && !popup.AddAbsence())
            Doorbell.Ring(Visitor.WelcomeBack, popup.Show, static () => AddSoftFromOff.IsOwed);
    }

    private IEnumerator<Wait> WaitForWelcomePack()
    {
        StopGame();
        TimeSmoother.instance.ForceStop();
        PremiumShopController.ShowWelcomePackPopOnGameStart();
        do
            yield return default;
        while (!IsStartOver);
        StartGame();
        TimeSmoother.instance.ForceStart();
        tutorialGUI.MakeStep(TutorialController.currentTutorial);
        blend?.HideBlend();
    }
}
