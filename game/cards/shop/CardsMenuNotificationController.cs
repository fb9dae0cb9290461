/// <summary>The badge of the cards tab: a card can rise a level, or a set has something to do.</summary>
public sealed class CardsMenuNotificationController : IngameNotificationController
{
    public override void SetNotification(bool on)
    {
        MenuPanel menu = MenuPanel.instance;
        base.SetNotification(on && menu.menuPanelEnum != MenuPanelEnum.CardsMenu && !menu.lockerController.GetLockerState(3));
    }

    protected override bool Condition() => CardManager.CanShowNotification() || CardSetsController.CanShowNotification();
}
