/*
 * Keeps the cards tab in step with the player's tickets and cards while it is shown. Show draws
 * everything once, then listens to two events: a change of the collect amount updates the ticket
 * counter and the boxes, a change of the cards redraws the album. Close and destruction detach
 * both handlers.
 */
using Engine;

/// <summary>The cards tab: four boxes to buy, and the button that opens the album.</summary>
public sealed partial class CardsMenuController : MenuObject
{
    public static CardsMenuController? instance => World.One<CardsMenuController>();

    public void Init() => Refresh();

    public override void Show()
    {
        base.Show();
        tickets.Show();
        amounts.Active = true;
        Refresh();
        // Show may run twice without a Close in between. Detaching first keeps each handler
        // attached once; removing one that isn't attached does nothing.
        Unsubscribe();
        PlayerAmountController.Instance.CollectAction += SetCollectAmount;
        CardManager.RefreshAction += OnCards;
    }

    public override void Close()
    {
        base.Close();
        amounts.Active = false;
        tickets.Stop();
        Unsubscribe();
    }

    public void RefreshBuyButtons()
    {
        foreach (BoxTile box in boxes)
            box.Refresh();
        PlaceBoxes();
    }

    public void SetCollectAmount()
    {
        tickets.Update();
        RefreshBuyButtons();
    }

    protected override void OnStep() => tickets.Step();

    protected override void OnDestroyed() => Unsubscribe();

    private void OnCards(bool isNews) => RefreshAlbum();

    private void Refresh()
    {
        RefreshBuyButtons();
        RefreshAlbum();
    }

    private void Unsubscribe()
    {
        PlayerAmountController.Instance.CollectAction -= SetCollectAmount;
        CardManager.RefreshAction -= OnCards;
    }
}
