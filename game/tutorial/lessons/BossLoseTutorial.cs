/// <summary>Comes after a lost boss fight and shows what to do about it.</summary>
public sealed class BossLoseTutorial : TutorialClass
{
    private static readonly BigNumber leastCash = 100;

    /// <summary>Whether the player was given the cash for the engine. Saved, so that a restart doesn't give it again.</summary>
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

    /// <summary>Gives the player enough cash for the engine's next level, but only once.</summary>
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
