/// <summary>The windows of the cards, once there are any.</summary>
public sealed partial class GUIController
{
    public BuyBoxPopup? buyBoxPopup;

    public void ShowBuyBoxPopup(int type)
    {
        buyBoxPopup?.Init(type);
        buyBoxPopup?.Show();
    }
}
