using static TutorialStep;

/// <content>Starts the tutorials: when the player has enough cash, reaches a stage, or loses against a boss.</content>
public static partial class TutorialController
{
    private static BigNumber FirstPartPrice => UpgradePrice.Of(
        BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(BasicUpgradeType.SteeringWheel, 0),
        BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(BasicUpgradeType.SteeringWheel, 1));

    /// <summary>Whether the player is too busy for a lesson. The lesson then waits for the next change of the cash.</summary>
    private static bool IsBadMoment => !Doorbell.IsFree || GUIController.instance.exitPopup.isActive;

    /// <summary>Called when the cash changes: starts the lesson about parts once the player can pay for the first part.</summary>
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

    /// <summary>Called when the cash changes: starts the lesson about skills once the player can pay for the first skill.</summary>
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

    /// <summary>Called when a stage or a warm-up begins. Starts the lesson about the ascend once the first league is passed.</summary>
    public static void StartAscendTutorial()
    {
        if (!ascendDone.Value && StagesDataController.LoadCurrentStageNumber() >= AscendStage)
            Doorbell.Ring(Visitor.Ascend, static () => Begin(TutorialType.Ascending, StartAscending), static () => !ascendDone.Value);
    }

    /// <summary>Called when a stage or a warm-up begins. Starts the lesson about cards, which exist from the second stage on.</summary>
    public static void StartCardTutorial()
    {
        if (cardsDone.Value || IsRunning || StagesDataController.LoadCurrentStageNumber() < CardStage)
            return;
        Doorbell.Ring(Visitor.Lesson, static () => Begin(TutorialType.Cards, cardsReceived.Value ? OpenAlbum : CollectInfo), static () => !cardsDone.Value);
    }

    /// <summary>
    /// Called after a lost boss fight, if the player still needs this lesson. While it waits, the lesson about cards can replace it.
    /// </summary>
    public static void StartBossLoseTutorial() => Doorbell.Ring(Visitor.Lesson, static () => Begin(TutorialType.BossLose, BossLoseStart));

    /// <summary>
    /// Starts the lesson about the first own car, if the player needs it. If the table lacks that car, a later start of the game tries again.
    /// </summary>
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
        // Unlock the lesson's tab in the menu. The lesson about skills unlocks its tab itself, with an animation.
        if (type != TutorialType.Skills)
            MenuPanel.instance.SetLockers();
        MakeStep?.Invoke(type);
    }
}
