using static TutorialStep;

/// <content>What begins a tutorial: cash, a stage, a lost boss.</content>
public static partial class TutorialController
{
    private static BigNumber FirstPartPrice => UpgradePrice.Of(
        BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(BasicUpgradeType.SteeringWheel, 0),
        BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(BasicUpgradeType.SteeringWheel, 1));

    /// <summary>Something has the player's eyes already, and is over soon: the next change of cash asks again.</summary>
    private static bool IsBadMoment => Doorbell.IsBusy || GUIController.instance.exitPopup.isActive;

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
        CloseUI();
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
        CloseUI();
        Begin(TutorialType.Skills, OpenSkillMenu);
    }

    /// <summary>A stage begins: the league that was won opens the ascend, whatever else is explained just now.</summary>
    public static void StartAscendTutorial()
    {
        if (ascendDone.Value)
            return;
        int stage = StagesDataController.LoadCurrentStageNumber();
        if (stage > AscendStage)
        {
            // Whoever quit in the middle and won the stage first must not be locked out for good.
            ascendDone.Value = true;
            MenuPanel.instance.SetLockers();
        }
        else if (stage == AscendStage)
        {
            CloseCalendar();
            Begin(TutorialType.Ascending, StartAscending);
        }
    }

    /// <summary>A stage begins: from the second one on there are cards.</summary>
    public static void StartCardTutorial()
    {
        if (cardsDone.Value || IsRunning || StagesDataController.LoadCurrentStageNumber() < CardStage)
            return;
        CloseUI();
        CloseCalendar();
        Begin(TutorialType.Cards, cardsReceived.Value ? OpenAlbum : CollectInfo);
    }

    /// <summary>A boss was too fast for the first time.</summary>
    public static void StartBossLoseTutorial()
    {
        CloseUI();
        Begin(TutorialType.BossLose, BossLoseStart);
    }

    /// <summary>The first own car follows the first lesson at once; who drives it already needs no second.</summary>
    private static void StartCars()
    {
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
        MakeStep?.Invoke(type);
    }

    private static void CloseCalendar()
    {
        if (GUIController.instance.daily is { isActive: true } calendar)
            calendar.Close();
    }
}
