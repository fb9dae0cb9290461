using System.Collections.Generic;
using Engine;

/// <content>What the player has learnt.</content>
public static partial class TutorialController
{
    internal static readonly Saved<bool> cardsReceived = new("Tutorial_Cards_Received", false);
    internal static readonly Saved<bool> nicknameDone = new("NicknameFinish", false);

    /// <summary>The player has started with these tutorials, and not before there were any.</summary>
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

    /// <summary>The first own car is still to come, by a tutorial that hands it over step by step.</summary>
    public static bool IsOwnCarOnItsWay => carsStarted.Value && !carsDone.Value && !skipped.Value && !IsOwnCarOwed;

    /// <summary>The table had no such car when its lesson came, and the lessons are over.</summary>
    internal static bool IsOwnCarOwed => carsStarted.Value && basicDone.Value && skillsDone.Value && !carsDone.Value;

    public static bool GetUpgradeTutorialFinish() => upgradeDone.Value;

    public static bool GetSkillTutorialFinish() => skillsDone.Value;

    public static bool GetCardTutorialFinish() => cardsDone.Value;

    public static bool AscendTutorialEnd() => ascendDone.Value;

    public static bool GetAdTutorialStatus() => adDone.Value;

    public static bool GetBossLoseTutorialFinish() => bossLoseDone.Value;

    /// <summary>With the first skill the player has been shown the game, also if he leaves before he tries it.</summary>
    public static void KnowsSkills() => skillsDone.Value = true;

    /// <summary>Marks everything as learnt, for players who need no lessons; nothing is given to them.</summary>
    public static void KnowAll()
    {
        skillsDone.Value = upgradeDone.Value = basicDone.Value = cardsDone.Value = true;
        carsDone.Value = adDone.Value = ascendDone.Value = nicknameDone.Value = true;
        CardSetTutorialController.FinishTutorial();
    }

    /// <summary>Leaves the lessons out, also one that shows; the list of tasks explains the game in its own way.</summary>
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

    /// <summary>Whoever is not led to the first own car has it all the same.</summary>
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

    /// <summary>Players from before there were tutorials keep what they have: nobody is taught what he evidently knows.</summary>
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
        // Skills and cards were open to everybody from then on, and much that hangs on them is older still.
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
