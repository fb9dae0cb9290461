/// <summary>The shop and its offers, once there are any.</summary>
public sealed partial class GUIController
{
    public WelcomePackPopup? welcomePackPopup;
    public BuyDiamondsPopup? buyDiamondsPopup;
    public StarterPackControler? starterPackController;
    public StarterpackButton? starterPackButton;

    public void PremiumShopButton()
    {
        MenuPanel.instance.Close();
        // instance is always null here, so Show is skipped and only the menu closes.
        PremiumShopController.instance?.Show();
    }

    /// <summary>
    /// Passes index -1, since no pack was shown before, and skips the calendar check below.
    /// </summary>
    public void ShowStarterPackButtonFunction() =>
        starterPackController?.ShowStarterPack(StarterPackManager.LoadLastStarterPackIndex(), forceShow: true);

    public void ShowStarterPack(int index)
    {
        // While the login calendar shows, neither the pack nor its button is touched.
        if (IsShown(daily))
            return;
        starterPackController?.ShowStarterPack(index, forceShow: false);
        starterPackButton?.Init();
    }
}
