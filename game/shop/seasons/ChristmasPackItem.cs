using System.Globalization;
using System.Linq;
using Engine;
using Quorvi.Localization;

/// <summary>One pack of the season in the list.</summary>
public sealed class ChristmasPackItem : Component
{
    private const int Gift = 0;

    /// <summary>Comes after those between it and the gift.</summary>
    private const int Last = 4;

    public int packId;

    private ListRow row = null!;

    public static ChristmasPackItem Create(Transform parent, int packId, float height)
    {
        ListRow row = ListRow.Create(parent, "gift-box", packId == Gift ? TileColor.Mint : TileColor.Violet, "", "", height);
        var item = row.Object.Add<ChristmasPackItem>();
        item.packId = packId;
        item.row = row;
        row.AddAction("", packId == Gift ? ButtonKind.Step : ButtonKind.Main, 124f, "Season" + packId.ToString(CultureInfo.InvariantCulture)).Clicked += item.ButtonAction;
        return item;
    }

    public void Refresh()
    {
        ChristmasPack? pack = ChristmasPackData.GetPack(packId);
        Object.Active = pack != null && !ChristmasPackData.PackReceived(packId)
            && (packId != Last || (ChristmasPackData.PackReceived(1) && ChristmasPackData.PackReceived(2) && ChristmasPackData.PackReceived(3)));
        if (pack == null)
            return;
        row.Name.Text = LocalizationManager.GetText(pack.packTitleId);
        row.Line.Text = string.Join("  ", PackPrizes.Of(pack).Take(4).Select(static prize => prize.Line));
        row.Action!.Text = packId == Gift ? LocalizationManager.GetText("season_free") : IAPManager.instance.GetPrice(pack.iapId);
    }

    public void ButtonAction()
    {
        if (packId != Gift)
        {
            ChristmasPackController.instance?.ShowInfoPopup(packId);
            return;
        }
        System.Collections.Generic.List<Prize> gifts = PackPrizes.Of(ChristmasPackData.GetPack(Gift)!);
        ChristmasPackData.AddFreePackReward();
        PurchaseShow.Add(() => GUIController.instance.boughtPopup.Show(gifts));
    }
}
