using Engine;
using Quorvi.Localization;

/// <summary>Offers two packs to a player with too few diamonds: the smallest with more than required, and the largest.</summary>
public sealed class BuyDiamondsPopup : Popup
{
    private const float Tile = 178f;

    private const int Largest = 4;

    public IAPItem iapSmall = null!;
    public IAPItem iapBig = null!;

    public static BuyDiamondsPopup Build(Transform parent)
    {
        var popup = Make<BuyDiamondsPopup>(parent, "shop_short_title", 420f, 286f);
        popup.AddCross();
        Transform inside = popup.frame.Frame.Transform;
        Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Center).Strip(46f, 24f, 24f, 24f).Localize("shop_short_text");
        popup.iapSmall = IAPItem.Create(inside, "ShortSmall");
        popup.iapBig = IAPItem.Create(inside, "ShortBig");
        Place(popup.iapSmall, -1f);
        Place(popup.iapBig, 1f);
        return popup;
    }

    /// <param name="requiredDiamonds">The price of the thing that the player wants, or the diamonds that are missing for it.</param>
    public void Show(float requiredDiamonds)
    {
        int pack = 0;
        while (pack < Largest && requiredDiamonds >= IAPContainer.Instance.GetNormalIAP(pack)?.Whole(0))
            pack++;
        iapSmall.Set(pack, DiamondPacksController.TitleOf(pack));
        iapBig.Set(Largest, DiamondPacksController.TitleOf(Largest));
        // Show the largest pack only once.
        iapBig.Object.Active = pack != Largest;
        Place(iapSmall, pack == Largest ? 0f : -1f);
        Open();
    }

    private static void Place(IAPItem item, float side) => item.Held(Align.Top, side * ((Tile / 2f) + 6f), 94f, Tile, 166f);
}
