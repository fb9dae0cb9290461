using System.Collections.Generic;
using System;
using Engine;
using static TutorialStep;

/// <summary>Knows which tutorial runs, and its present step. <see cref="TutorialGUIControllsr"/> shows the steps.</summary>
/// <remarks>The present step isn't saved. After a restart, cars, blueprints and finished tutorials decide where the player goes on.</remarks>
public static partial class TutorialController
{
    /// <summary>Seconds after which the tap practice shows a hint.</summary>
    public const float tapPracticeTime = 30f;

    /// <summary>After this many hints and another wait, the practice ends without success.</summary>
    public const int tapPracticeCount = 2;

    /// <summary>The stage that opens the ascend.</summary>
    private const int AscendStage = 51;

    /// <summary>The first stage with cards.</summary>
    private const int CardStage = 2;

    /// <summary>The car with which the player begins.</summary>
    private const int FirstCar = 0;

    /// <summary>The car with which players of old versions began.</summary>
    private const int GuestCar = 12;
    private const int OwnCar = 1;

    /// <summary>If the player has this many blueprints of <see cref="OwnCar"/>, they have already seen the step that explains blueprints.</summary>
    private const int BegunBlueprints = 2;

    /// <summary>The player may be asked for a name this many game seconds after the lesson about parts, or after a restart.</summary>
    private const float NicknameDelay = 1f;

    /// <summary>The steps of each tutorial in their order.</summary>
    private static readonly Dictionary<TutorialType, TutorialStep[]> ways = new()
    {
        [TutorialType.Basic] =
        [
            LetsStart, PlayerPerformance, TutorialStep.ProgressBar, PerformancePanel, PracticeTappingPopup, PracticeTapping, BeatFirstOpponentPopup,
            BeatFirstOpponent, NitroInfo, BeatFirstOpponentEnd, MoneyForOpponent, BeatMoreOpponentsPopup, TutorialStep.Finish,
        ],
        [TutorialType.Cars] = [OpenGarage, GetBlueprint, UnlockCar, CarAnimation, ChangeCar, CloseGarage, TutorialStep.Finish],
        [TutorialType.Upgrade] = [PartsPopup, BuyUpgrade, CloseParts, PartsEnd, TutorialStep.Finish],
        [TutorialType.Skills] = [OpenSkillMenu, TutorialStep.UnlockSkill, CloseSkill, SkillEnd, UseSkill, EndPopup, TutorialStep.Finish],
        [TutorialType.Ascending] = [StartAscending, AscendInfo, OpenAscendPanel, AscendAction, AscendInfoPopup, AscendLeagueInfo, TutorialStep.Finish],
        [TutorialType.Cards] = [CollectInfo, CardsPanel, CardPacks, IronPack, CardAnimation, OpenAlbum, UpgradeCard, CloseAlbum, TutorialStep.Finish],
        [TutorialType.BossLose] = [BossLoseStart, OpenCarParts, BuyEngine, CloseCarParts, BossFight, TutorialStep.Finish],
    };

    /// <summary>Game time from which on the player may be asked for a name; below 0 for never.</summary>
    public static float nicknameStart = -1f;

    /// <summary>The player's taps during the step <see cref="TutorialStep.BeatFirstOpponent"/>.</summary>
    public static int nitroTaps;

    /// <summary>Whether the player's taps have brought the gauge into a gear that multiplies the car's power.</summary>
    public static bool tapPracticeFinished;

    /// <summary>Raised by <see cref="ChangeStep"/>, and when a tutorial begins during the race.</summary>
    public static event Action<TutorialType>? MakeStep;

    /// <summary>
    /// The tutorial that runs. If <see cref="IsRunning"/> is false, it is the last one that ran, or <see cref="TutorialType.None"/>.
    /// </summary>
    public static TutorialType currentTutorial { get; private set; } = TutorialType.None;

    public static TutorialStep step { get; private set; } = TutorialStep.Finish;

    /// <summary>
    /// Whether the player has finished the lessons from the first tap to the first skill. It is also true before <see cref="Init"/>.
    /// </summary>
    public static bool tutorialFinished { get; private set; } = true;

    public static bool tutorialSkip { get; private set; }

    /// <summary>Whether a tutorial is running now.</summary>
    public static bool IsRunning => currentTutorial != TutorialType.None && step != TutorialStep.Finish;

    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    public static TutorialStep GetStep() => step;

    public static bool IsIn(TutorialType type) => IsRunning && currentTutorial == type;

    /// <summary>
    /// Whether the player has begun with the tutorials of this class. If so, they don't get the tasks of <see cref="TaskTutorialController"/>.
    /// </summary>
    public static bool OldTutorialStarted() =>
        (step is not (Start or LetsStart) && !tutorialSkip && !skipped.Value) || currentTutorial is not (TutorialType.Basic or TutorialType.None);

    /// <summary>Chooses the tutorial with which the player goes on. The race starts it later.</summary>
    public static void Init()
    {
        Wallet.SoftAction -= BuyFirstUpgrade;
        Wallet.SoftAction -= UnlockSkill;
        KnowOldPlayers();
        tutorialSkip = skipped.Value;
        tutorialFinished = tutorialSkip || skillsDone.Value;
        tapPracticeFinished = false;
        nitroTaps = 0;
        nicknameStart = -1f;
        Set(TutorialType.None, TutorialStep.Finish);
        if (!tutorialSkip && !tutorialFinished)
            Resume();
        if (upgradeDone.Value && !nicknameDone.Value)
            nicknameStart = Time.time + NicknameDelay;
        World.One<MenuPanel>()?.SetLockers();
    }

    /// <summary>Goes on to the next step of a tutorial.</summary>
    public static void ChangeStep(TutorialType type)
    {
        if (GUIController.instance.adPopup is { isActive: true } video)
            video.Close();
        if (type == TutorialType.None || IsOver(type))
            return;
        // All changes of a step are saved together. If the game is killed, the player has all of them or none.
        Advance(type);
        MakeStep?.Invoke(type);
        if (type == TutorialType.Basic && step == TutorialStep.Finish)
            StartCars();
        PlayerPrefsController.SaveAll();
    }

    /// <summary>Called when the first opponent was overtaken. It only sets the step: the caller shows the text about it.</summary>
    public static void Beat1stOpponent() => step = MoneyForOpponent;

    public static void CheckTapPracticeFinish()
    {
        NitroPanel nitro = NitroPanel.instance;
        int reached = nitro.carGears.FindLastIndex(gear => nitro.nitroAmount >= gear.percentRequire && gear.nitroMultiplier > 1f);
        if (reached > 0)
            tapPracticeFinished = true;
    }

    /// <summary>Called at the end of the lesson about skills. Starts what had to wait for it.</summary>
    public static void Finish()
    {
        tutorialFinished = true;
        basicDone.Value = upgradeDone.Value = skillsDone.Value = true;
        PlayerPrefsController.SaveAll();
        MenuPanel.instance.SetLockers();
        GUIController.instance.ShowDaily(false);
        GameController.Instance.starterPackManager?.Init();
        GUIController.instance.tournamentButton?.SetState(TournamentButtonState.TournamentInactive);
    }

    /// <summary>Called when the player first swipes to catch a trophy.</summary>
    public static void FinishAds()
    {
        adDone.Value = true;
        Set(TutorialType.None, TutorialStep.Finish);
    }

    /// <summary>Called by a button of the developers' tools. Does nothing, because there is no tutorial about trophies.</summary>
    public static void StartAdsTutorial(bool force)
    {
    }

    private static void Set(TutorialType type, TutorialStep newStep) => (currentTutorial, step) = (type, newStep);

    /// <summary>Goes on with the first unfinished lesson. Those about parts and skills wait until the player has enough cash.</summary>
    private static void Resume()
    {
        CarManager cars = CarManager.Instance;
        if (!basicDone.Value)
        {
            carsStarted.Value = true;
            Set(TutorialType.Basic, LetsStart);
        }
        else if (CarContainer.Instance.GetCar(OwnCar) == null)
        {
            WaitForCash();
        }
        else if (!carsDone.Value && cars.GetCurrentCarID() is FirstCar or GuestCar)
        {
            Set(TutorialType.Cars, cars.IsCarUnlock(OwnCar) ? ChangeCar : cars.GetBlueprints(OwnCar) >= BegunBlueprints ? TutorialStep.UnlockCar : OpenGarage);
        }
        else
        {
            carsDone.Value = true;
            WaitForCash();
        }
    }

    /// <summary>Starts the next lesson, about parts or skills, once the player has enough cash for it.</summary>
    private static void WaitForCash()
    {
        if (!upgradeDone.Value)
            Wallet.SoftAction += BuyFirstUpgrade;
        else if (!skillsDone.Value)
            Wallet.SoftAction += UnlockSkill;
    }

    private static void Advance(TutorialType type)
    {
        int at = Array.IndexOf(ways[type], step);
        if (step == TutorialStep.Finish)
        {
            currentTutorial = TutorialType.None;
            return;
        }
        if (at < 0)
            return;
        TutorialStep left = step;
        step = ways[type][at + 1];
        switch (left)
        {
            case BeatMoreOpponentsPopup:
                basicDone.Value = true;
                currentTutorial = TutorialType.None;
                break;
            case ChangeCar:
                carsDone.Value = true;
                break;
            case CloseGarage:
                WaitForCash();
                break;
            case BuyUpgrade:
                upgradeDone.Value = true;
                break;
            case PartsEnd:
                nicknameStart = Time.time + NicknameDelay;
                WaitForCash();
                break;
            case EndPopup:
                Finish();
                break;
            case CloseCarParts:
                bossLoseDone.Value = true;
                break;
            case AscendLeagueInfo:
                ascendDone.Value = true;
                currentTutorial = TutorialType.None;
                break;
            case CloseAlbum:
                cardsDone.Value = true;
                currentTutorial = TutorialType.None;
                AddSoftFromOff.OfferOwed();
                break;
        }
        if (step == TutorialStep.Finish)
            MenuPanel.instance.SetLockers();
    }
}
