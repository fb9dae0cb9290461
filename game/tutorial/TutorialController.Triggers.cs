using static TutorialStep;

/// <content>What begins a tutorial: cash, a stage, a lost boss.</content>
public static partial class TutorialController
{
    private static BigNumber FirstPartPrice => UpgradePrice.Of(
        BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(BasicUpgradeType.SteeringWheel, 0),
        BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(BasicUpgradeType.SteeringWheel, 1));

    /// <summary>Something has the player's eyes already, such as a window that he has opened: the next change of cash asks again.</summary>
    private static bool IsBadMoment => !Doorbell.IsFree || GUIController.instance.exitPopup.isActive;

    /// <summary>Begins as soon as the first part can be paid for.</summary>
    public static void BuyFirstUpgrade()
    {
        if (UpgradePrice.Affordable(FirstPartPrice, Wallet.SoftAmount))
            StartUpgradeTutorial();
    }

    public static void StartUpgradeTutorial()
    {
        if (upgradeDone.Value || IsBadMoment || !UpgradePrice.Affordable(FirstPartPrice, Wallet.SoftAmount))
            return;
        Wallet.SoftAction -= BuyFirstUpgrade;
        Begin(TutorialType.Upgrade, PartsPopup);
    }

    /// <summary>Begins as soon as the first skill can be paid for.</summary>
    public static void UnlockSkill()
    {
        if (Wallet.SoftAmount >= SkillsManager.GetSkillUpgradeCost(0))
            StartSkillTutorial();
    }

    public static void StartSkillTutorial()
    {
        if (skillsDone.Value || IsBadMoment || Wallet.SoftAmount < SkillsManager.GetSkillUpgradeCost(0))
            return;
        Wallet.SoftAction -= UnlockSkill;
        GameController.Instance.blend?.HideBlend();
        Begin(TutorialType.Skills, OpenSkillMenu);
    }

    /// <summary>A stage begins, or a warm-up for its boss: the league that was won opens the ascend.</summary>
    public static void StartAscendTutorial()
    {
        if (!ascendDone.Value && StagesDataController.LoadCurrentStageNumber() >= AscendStage)
            Doorbell.Ring(Visitor.Ascend, static () => Begin(TutorialType.Ascending, StartAscending), static () => !ascendDone.Value);
    }

    /// <summary>The same for the cards, which there are from the second stage on.</summary>
    public static void StartCardTutorial()
    {
        if (cardsDone.Value || IsRunning || StagesDataController.LoadCurrentStageNumber() < CardStage)
            return;
        Doorbell.Ring(Visitor.Lesson, static () => Begin(TutorialType.Cards, cardsReceived.Value ? OpenAlbum : CollectInfo), static () => !cardsDone.Value);
    }

    /// <summary>A boss was too fast for the first time. Who beats him before he hears of it needs no advice: the cards take its place at the door.</summary>
    public static void StartBossLoseTutorial() => Doorbell.Ring(Visitor.Lesson, static () => Begin(TutorialType.BossLose, BossLoseStart));

    /// <summary>The first own car follows the first lesson at once; who drives it already needs no second. One that the table lacks is left for a later start.</summary>
    private static void StartCars()
    {
        if (CarContainer.Instance.GetCar(OwnCar) == null)
        {
            WaitForCash();
            return;
        }
        if (CarManager.Instance.GetCurrentCarID() is FirstCar or GuestCar)
        {
            Begin(TutorialType.Cars, OpenGarage);
            return;
        }
        carsDone.Value = true;
        WaitForCash();
    }

    private static void Begin(TutorialType type, TutorialStep first)
    {
        Set(type, first);
        // The tab that a lesson leads to is open from its first text on. How that of the skills opens is a part of their lesson.
        if (type != TutorialType.Skills)
            MenuPanel.instance.SetLockers();
        MakeStep?.Invoke(type);
    }
}
