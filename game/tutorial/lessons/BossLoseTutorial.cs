/// <summary>What to do about a boss that was too fast.</summary>
public sealed class BossLoseTutorial : TutorialClass
{
    private static readonly BigNumber leastCash = 100;

    /// <summary>The gift for the engine comes once, however often a game ends in the middle.</summary>
    private static readonly Saved<bool> wasPaid = new("BossLoseTutorialPaid", false);

    private static BasicUpgradeItem Engine => BasicUpgradeItemsController.instance.GetBasicUpgradeItem((int)BasicUpgradeType.Engine);

    public override void Steps()
    {
        switch (Step)
        {
            case TutorialStep.BuyEngine:
                FillUp();
                OpenMenu(MenuPanelEnum.BasicUpgrades);
                break;
            case TutorialStep.CloseCarParts:
                Engine.BuyUpgrade(force: false);
                break;
            case TutorialStep.BossFight:
                MenuPanel.instance.Close();
                break;
            case TutorialStep.Finish:
                Gui.CloseAllWindows();
                ProgressBarController.instance.InitBossBattle();
                return;
        }
        Teach();
    }

    /// <summary>Whoever is short gets what the engine's next level costs.</summary>
    private static void FillUp()
    {
        while (BasicUpgradeItemsController.instance.GetUpgradeMultiplierEnum() != UpgradeMultiplierEnum.x1)
            BasicUpgradeItemsController.instance.SwitchUpgradeMultiplier();
        BigNumber price = UpgradePrice.Of(UpgradeOffer.Levels(BasicUpgradeType.Engine, 0), UpgradeOffer.Levels(BasicUpgradeType.Engine, 1));
        BigNumber least = price > leastCash ? price : leastCash;
        PlayerAmountController wallet = PlayerAmountController.Instance;
        if (wasPaid.Value || wallet.SoftAmount >= least)
            return;
        wasPaid.Value = true;
        wallet.forceUpdate = true;
        wallet.SoftAmount = least;
    }
}
