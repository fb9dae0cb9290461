/// <summary>The windows of the cards.</summary>
public sealed partial class GUIController
{
    public BuyBoxPopup buyBoxPopup = null!;
    public MythicCardInfoPopup mythicCardInfoPopup = null!;

    public void ShowBuyBoxPopup(int type)
    {
        buyBoxPopup.Init(type);
        buyBoxPopup.Show();
    }
}
