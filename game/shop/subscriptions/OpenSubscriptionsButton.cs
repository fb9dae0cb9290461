using Engine;

/// <summary>Makes its object a button that opens the shop's subscriptions. Used for the crowns that mark what a subscription would improve.</summary>
public sealed class OpenSubscriptionsButton : Component
{
    public Button button = null!;

    protected override void OnCreated()
    {
        button = Object.Add<Button>();
        Object.Add<GlobalButtonSound>();
        button.Clicked += static () => PremiumShopController.instance?.OpenSubscriptionsShop();
        TapRoom.Around(this, 6f, 6f);
    }
}
