using Engine;

/// <summary>A crown says what a road pass would add: a tap on it shows the passes.</summary>
public sealed class OpenSubscriptionsButton : Component
{
    public Button button = null!;

    protected override void OnCreated()
    {
        button = Object.Add<Button>();
        button.Clicked += static () => PremiumShopController.instance?.OpenSubscriptionsShop();
        TapRoom.Around(this, 6f, 6f);
    }
}
