/// <summary>Shows how to buy a part, as soon as the player has enough cash for the first one.</summary>
public sealed class UpgradeTutorial : TutorialClass
{
    public override void Steps()
    {
        switch (Step)
        {
            case TutorialStep.BuyUpgrade:
                OpenMenu(MenuPanelEnum.BasicUpgrades);
                break;
            case TutorialStep.CloseParts:
                BasicUpgradeItemsController.instance.GetBasicUpgradeItem((int)BasicUpgradeType.SteeringWheel).BuyUpgrade(force: false);
                break;
            case TutorialStep.PartsEnd:
                Gui.CloseAllWindows();
                TutorialController.ChangeStep(TutorialType.Upgrade);
                return;
        }
        Teach();
    }
}
