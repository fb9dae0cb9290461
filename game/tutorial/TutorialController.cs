using System.Collections.Generic;
using System;
using Engine;
using static TutorialStep;

/// <summary>Which step tutorial runs, and how far it is. It shows nothing itself: whoever does hears of every change.</summary>
/// <remarks>Only the flags of finished tutorials are saved; where a player goes on after a start follows from them.</remarks>
public static partial class TutorialController
{
    /// <summary>Seconds of one period of the tap practice.</summary>
    public const float tapPracticeTime = 30f;

    /// <summary>After so many hints the practice gives up.</summary>
    public const int tapPracticeCount = 2;

    /// <summary>The stage that opens the ascend.</summary>
    private const int AscendStage = 51;

    /// <summary>The first stage with cards.</summary>
    private const int CardStage = 2;

    /// <summary>The car that the first own one takes the place of, and one that was given away instead long ago.</summary>
    private const int FirstCar = 0;
    private const int GuestCar = 12;
    private const int OwnCar = 1;

    /// <summary>Whoever has so many blueprints of it has seen what they are.</summary>
    private const int BegunBlueprints = 2;

    /// <summary>Game seconds between the end of a tutorial and the question for the player's name.</summary>
    private const float NicknameDelay = 1f;

    /// <summary>The steps of each tutorial in their order; behind the last one it is finished.</summary>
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

    /// <summary>Taps counted while the first opponent is to be beaten.</summary>
    public static int nitroTaps;

    /// <summary>The taps have brought the gauge into a gear that multiplies.</summary>
    public static bool tapPracticeFinished;

    /// <summary>A tutorial has another step, also the same one again.</summary>
    public static event Action<TutorialType>? MakeStep;

    /// <summary>The tutorial that runs, or the last one that did.</summary>
    public static TutorialType currentTutorial { get; private set; } = TutorialType.None;

    public static TutorialStep step { get; private set; } = TutorialStep.Finish;

    /// <summary>The player has been through the chain from the first tap to the first skill. Nobody is taught before the game is up.</summary>
    public static bool tutorialFinished { get; private set; } = true;

    public static bool tutorialSkip { get; private set; }

    /// <summary>A tutorial has the player's attention just now.</summary>
    public static bool IsRunning => currentTutorial != TutorialType.None && step != TutorialStep.Finish;

    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    public static TutorialStep GetStep() => step;

    public static bool IsIn(TutorialType type) => IsRunning && currentTutorial == type;

    /// <summary>The player has begun with the step tutorials, and stays with them.</summary>
    public static bool OldTutorialStarted() =>
        (step is not (Start or LetsStart) && !tutorialSkip && !skipped.Value) || currentTutorial is not (TutorialType.Basic or TutorialType.None);

    /// <summary>Picks the tutorial with which the player goes on; the race tells when it may begin.</summary>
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

    /// <summary>On to the next step of a tutorial.</summary>
    public static void ChangeStep(TutorialType type)
    {
        if (GUIController.instance.adPopup is { isActive: true } video)
            video.Close();
        if (type == TutorialType.None || IsOver(type))
            return;
        // Marks and goods of a step belong together: a game that is killed has both or neither.
        Advance(type);
        MakeStep?.Invoke(type);
        if (type == TutorialType.Basic && step == TutorialStep.Finish)
            StartCars();
        PlayerPrefsController.SaveAll();
    }

    /// <summary>The first opponent was passed; the interface shows what that means by itself.</summary>
    public static void Beat1stOpponent() => step = MoneyForOpponent;

    public static void CheckTapPracticeFinish()
    {
        NitroPanel nitro = NitroPanel.instance;
        int reached = nitro.carGears.FindLastIndex(gear => nitro.nitroAmount >= gear.percentRequire && gear.nitroMultiplier > 1f);
        if (reached > 0)
            tapPracticeFinished = true;
    }

    /// <summary>The chain is done: what has waited for its end begins.</summary>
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

    /// <summary>The first trophy was caught.</summary>
    public static void FinishAds()
    {
        adDone.Value = true;
        Set(TutorialType.None, TutorialStep.Finish);
    }

    /// <summary>For developers: trophies explain themselves, so there is nothing to start.</summary>
    public static void StartAdsTutorial(bool force)
    {
    }

    private static void Set(TutorialType type, TutorialStep newStep) => (currentTutorial, step) = (type, newStep);

    /// <summary>What is half done goes on where the player can see it; the rest waits for its moment.</summary>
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

    /// <summary>Parts and skills come when the player can pay for the first one.</summary>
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
