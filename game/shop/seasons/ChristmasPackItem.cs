/*
 * Shows one pack as a row whose behaviour depends on packId: a tap on the gift takes it
 * immediately, and a tap on another pack opens the info window. Visibility, prizes and price are
 * worked out only in Refresh, so it must run again whenever a pack has been received.
 */
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>One pack of the season in the list.</summary>
public sealed class ChristmasPackItem : Component
{
    /// <summary>The height on a screen 540 pixels wide.</summary>
    public const float Height = 170f;

    /// <summary>
    /// An id in the table. AddFreePackReward gives the table's first row instead, so this pack must
    /// stand first for the prizes shown to be the prizes given.
    /// </summary>
    private const int Gift = 0;

    /// <summary>The last pack appears only when the player has packs 1 to 3.</summary>
    private const int Last = 4;

    public int packId;

    private Label title = null!;
    private PrizeStrip prizes = null!;
    private ActionButton button = null!;

    public static ChristmasPackItem Create(Transform parent, int packId)
    {
        const float Button = 122f;
        Shape face = Pictures.Panel(parent, packId == Gift ? Surfaces.ReadyRow : Surfaces.Row, "Pack").Sized(468f, Height);
        var item = face.Object.Add<ChristmasPackItem>();
        item.packId = packId;
        item.title = Texts.Add(face.Transform, "", Look.Section, name: "Name").At(16f, 16f, 468f - Button - 40f, 28f);
        item.prizes = PrizeStrip.Create(face.Transform, 468f - 16f).Put(8f, 62f);
        item.button = ActionButton.Create(face.Transform, "Season" + packId.ToString(CultureInfo.InvariantCulture), "", packId == Gift ? ButtonKind.Step : ButtonKind.Main).Held(Align.TopRight, 10f, 9f, Button, 46f);
        item.button.Clicked += item.ButtonAction;
        return item;
    }

    public void Refresh()
    {
        ChristmasPack? pack = ChristmasPackData.GetPack(packId);
        // With packs 1 and 2 received but not 3, pack 4 stays hidden. A received pack hides too.
        Object.Active = pack != null && !ChristmasPackData.PackReceived(packId)
            && (packId != Last || (ChristmasPackData.PackReceived(1) && ChristmasPackData.PackReceived(2) && ChristmasPackData.PackReceived(3)));
        if (pack == null)
            return;
        title.Text = LocalizationManager.GetText(pack.packTitleId);
        prizes.Show(PackPrizes.Of(pack));
        button.Text = packId == Gift ? LocalizationManager.GetText("season_free") : IAPManager.instance.GetPrice(pack.iapId);
    }

    public void ButtonAction()
    {
        if (packId != Gift)
        {
            ChristmasPackController.instance?.ShowInfoPopup(packId);
            return;
        }
        // Listed before the pack is given: BuyPack adds blueprints for a car, and the pack's
        // contents depend on the cars that the player owns.
        List<ShownPrize> gifts = PackPrizes.Of(ChristmasPackData.GetPack(Gift)!);
        ChristmasPackData.AddFreePackReward();
        PurchaseShow.Add(() => GUIController.instance.boughtPopup.Show(gifts));
    }
}
