/// <summary>The badge of the cards tab. It counts the cards that can be upgraded.</summary>
public sealed class CardsMenuNotificationController : IngameNotificationController
{
    /// <summary>How many kinds of boxes the player could pay for when they last saw the tab.</summary>
    private int seen;

    private static bool IsTabOpen => MenuPanel.instance is { isShow: true, menuPanelEnum: MenuPanelEnum.CardsMenu };

    protected override int Prizes => CardManager.CountNews();

    public override void SetNotification(bool on)
    {
        MenuPanel menu = MenuPanel.instance;
        base.SetNotification(on && menu.menuPanelEnum != MenuPanelEnum.CardsMenu && !menu.lockerController.GetLockerState(3));
    }

    protected override bool Condition() => HasNewBox() || CardManager.CanShowNotification() || CardSetsController.CanShowNotification();

    private bool HasNewBox()
    {
        int affordable = 0;
        for (BoxType box = BoxType.Iron; box <= BoxType.Diamond; box++)
            affordable += BoxesContainer.Instance.Has(box) && PlayerAmountController.Instance.CollectAmount >= BoxesContainer.Instance.GetBox(box).collectCost ? 1 : 0;
        seen = IsTabOpen ? affordable : int.Min(seen, affordable);
        // Players who save up for a better box aren't reminded of the cheaper ones.
        return affordable > seen;
    }
}
