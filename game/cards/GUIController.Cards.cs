/// <summary>The windows of the cards.</summary>
public sealed partial class GUIController
{
    public BuyBoxPopup buyBoxPopup = null!;
    public MythicCardInfoPopup mythicCardInfoPopup = null!;

    public void ShowBuyBoxPopup(int type)
    {
        // A number without a row in the box table opens nothing, so Init only gets kinds of box
        // that exist.
        if (!BoxesContainer.Instance.Has((BoxType)type))
            return;
        buyBoxPopup.Init(type);
        buyBoxPopup.Show();
    }
}
