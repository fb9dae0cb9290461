/// <summary>The windows of the shop and of its offers.</summary>
public sealed partial class GUIController
{
    public WelcomePackPopup? welcomePackPopup;
    public BuyDiamondsPopup buyDiamondsPopup = null!;
    public PurchasePopup purchasePopup = null!;
    public BoughtPopup boughtPopup = null!;
    public StarterPackControler starterPackController = null!;
    public StarterpackButton starterPackButton = null!;

    public void PremiumShopButton()
    {
        MenuPanel.instance.Close();
        PremiumShopController.instance?.Show();
    }

    public void ShowStarterPackButtonFunction() =>
        starterPackController.ShowStarterPack(StarterPackManager.LoadLastStarterPackIndex(), forceShow: true);

    /// <summary>Shows the button of an offer. The remote configuration decides whether the offer's window also opens by itself.</summary>
    public void ShowStarterPack(int index)
    {
        starterPackController.ShowStarterPack(index, forceShow: false);
        starterPackButton.Init();
    }
}
