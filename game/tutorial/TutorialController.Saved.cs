using System.Collections.Generic;
using Engine;

/// <content>Saves which lessons the player has finished.</content>
public static partial class TutorialController
{
    internal static readonly Saved<bool> cardsReceived = new("Tutorial_Cards_Received", false);
    internal static readonly Saved<bool> nicknameDone = new("NicknameFinish", false);

    /// <summary>Whether the player has started the first lesson. False for players who had made progress before the game had tutorials.</summary>
    internal static readonly Saved<bool> carsStarted = new("CarTutorialStarted", false);

    private static readonly Saved<bool> basicDone = new("TutorialFinished", false);
    private static readonly Saved<bool> carsDone = new("CarsTutorialFinish", false);
    private static readonly Saved<bool> upgradeDone = new("UpgradeTutorialFinish", false);
    private static readonly Saved<bool> skillsDone = new("SkillTutorialFinish", false);
    private static readonly Saved<bool> adDone = new("AdTutorialFinish", false);
    private static readonly Saved<bool> ascendDone = new("AscendTutorialFinish", false);
    private static readonly Saved<bool> cardsDone = new("CardTutorialFinish", false);
    private static readonly Saved<bool> bossLoseDone = new("BossLoseTutorialFinish", false);
    private static readonly Saved<bool> skipped = new("TutorialSkip", false);

    /// <summary>Whether the player will still get their first own car from the tutorial about cars.</summary>
    public static bool IsOwnCarOnItsWay => carsStarted.Value && !carsDone.Value && !skipped.Value && !IsOwnCarOwed;

    /// <summary>Whether the player missed their first own car, because the table of cars didn't have it during the lessons.</summary>
    internal static bool IsOwnCarOwed => carsStarted.Value && basicDone.Value && skillsDone.Value && !carsDone.Value;

    public static bool GetUpgradeTutorialFinish() => upgradeDone.Value;

    public static bool GetSkillTutorialFinish() => skillsDone.Value;

    public static bool GetCardTutorialFinish() => cardsDone.Value;

    public static bool AscendTutorialEnd() => ascendDone.Value;

    public static bool GetAdTutorialStatus() => adDone.Value;

    public static bool GetBossLoseTutorialFinish() => bossLoseDone.Value;

    /// <summary>Called when the player gets the first skill. After a restart, the rest of the lesson is skipped.</summary>
    public static void KnowsSkills() => skillsDone.Value = true;

    /// <summary>Marks the lessons as finished. Doesn't give the player what the lessons would give.</summary>
    /// <remarks>The lesson about a lost boss fight needs no mark: it only starts while the one about cards isn't finished.</remarks>
    public static void KnowAll()
    {
        skillsDone.Value = upgradeDone.Value = basicDone.Value = cardsDone.Value = true;
        carsDone.Value = adDone.Value = ascendDone.Value = nicknameDone.Value = true;
        CardSetTutorialController.FinishTutorial();
    }

    /// <summary>Skips all lessons, also one that is on the screen. The list of tasks isn't skipped.</summary>
    public static void Skip()
    {
        tutorialSkip = true;
        skipped.Value = true;
        KnowAll();
        if (!TaskTutorialController.newTutorialEnabled)
            HandOverCar();
        tutorialFinished = true;
        PlayerPrefsController.SaveAll();
        World.One<TutorialGUIControllsr>()?.lessons.GetValueOrDefault(currentTutorial)?.BreakOff();
        currentTutorial = TutorialType.None;
        MenuPanel.instance.SetLockers();
    }

    /// <summary>Gives the first own car to a player who has skipped the lesson about it.</summary>
    private static void HandOverCar()
    {
        GameController.Instance.starterPackManager?.Init();
        CarManager.Instance.UnlockCar(OwnCar);
        CarManager.Instance.SetCurrentCar(OwnCar);
        GameController.Instance.playerCar?.SpawnCar(OpponentCarContainer.Instance.GetCarColor(OwnCar), OwnCar);
    }

    private static bool IsOver(TutorialType type) => type switch
    {
        TutorialType.Basic => basicDone.Value,
        TutorialType.Ascending => ascendDone.Value,
        TutorialType.Cards => cardsDone.Value,
        _ => false,
    };

    /// <summary>For saves that are older than the tutorials: marks unnecessary lessons as finished.</summary>
    private static void KnowOldPlayers()
    {
        if (carsStarted.Value || basicDone.Value || skipped.Value)
            return;
        bool hasAscended = PlayerDataController.AscendsCount > 0;
        bool hasParts = hasAscended || BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades() > 0;
        bool hasSkill = hasAscended || SkillsManager.GetSkillLv(0) > 0;
        int stage = int.Max(PlayerDataController.maxRace.Value + 1, StagesDataController.LoadCurrentStageNumber());
        if (!hasParts && !hasSkill && stage == 1)
            return;
        // Before there were tutorials, every player past stage 2 could use skills and cards.
        bool hadAll = stage > CardStage;
        basicDone.Value = true;
        upgradeDone.Value = hasParts || hasSkill || hadAll;
        skillsDone.Value = hasSkill || hadAll;
        carsDone.Value = CarManager.Instance.GetUnlockCarsCount() > 0;
        cardsDone.Value = hadAll || CardManager.Instance.GetUniqueCardsCount() > 0;
        ascendDone.Value = hasAscended || stage > AscendStage;
        adDone.Value = PlayerDataController.trophyCount.Value > 0;
        bossLoseDone.Value = PlayerDataController.defeatedBosses.Value > 0;
    }
}
