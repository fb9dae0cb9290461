/*
 * Builds the window's fixed parts: the cross, the text and two tiles, which get their packs only
 * when Show sets them.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class BuyDiamondsPopup
{
    private const float Tile = 178f;

    public static BuyDiamondsPopup Build(Transform parent)
    {
        var popup = Make<BuyDiamondsPopup>(parent, "shop_short_title", 420f, 286f);
        popup.frame.Cross.Object.Active = true;
        popup.frame.Cross.Clicked += popup.Close;
        Transform inside = popup.frame.Frame.Transform;
        Texts.Add(inside, "", Look.Body, Palette.Text2, Align.Center).Strip(46f, 24f, 24f, 24f).Localize("shop_short_text");
        popup.iapSmall = IAPItem.Create(inside, "ShortSmall");
        popup.iapBig = IAPItem.Create(inside, "ShortBig");
        Place(popup.iapSmall, -1f);
        Place(popup.iapBig, 1f);
        return popup;
    }

    /// <summary>
    /// A side of -1 or 1 moves the tile 95 from the middle, which leaves 12 between two tiles of
    /// 178.
    /// </summary>
    private static void Place(IAPItem item, float side) => item.Held(Align.Top, side * ((Tile / 2f) + 6f), 94f, Tile, 166f);
}
