/// <summary>The badge of the crew tab. While the tab is closed, it shows that the player can hire a new member.</summary>
public sealed class AscendNotificationController : IngameNotificationController
{
    public override void SetNotification(bool on) =>
        base.SetNotification(on && MenuPanel.instance.menuPanelEnum != MenuPanelEnum.AscendUpgrades);

    protected override bool Condition() => AscendManager.CanBuyNewAscend() && !MenuPanel.instance.lockerController.GetLockerState(2);
}
