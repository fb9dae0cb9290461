/*
 * Asks for a yes before a box is bought and opened. Init picks the box and fills in the picture
 * and texts, and Show opens the window and starts listening to the ticket amount. While it
 * listens, each change runs Refresh, which switches the button between opening and showing what is
 * missing. BuyBox closes the window and hands over to the game controller, which has one method
 * for each type of box. Close and OnDestroyed both end the listening.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;

/// <summary>Asks the player before tickets are spent on a box, and lists the cards that it guarantees.</summary>
public sealed class BuyBoxPopup : Popup
{
    /// <summary>
    /// Set by Init and used by Refresh and BuyBox, so it names the box that the window currently
    /// asks about.
    /// </summary>
    private BoxType boxType;
    private Image boxIcon = null!;
    private Label question = null!;
    private Label holds = null!;
    private ActionButton open = null!;

    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    public static BuyBoxPopup Build(Transform parent)
    {
        var popup = Make<BuyBoxPopup>(parent, "cards_pack_title", 400f, 348f);
        Transform inside = popup.frame.Frame.Transform;
        popup.boxIcon = Pictures.Icon(inside, "box-iron").Held(Align.Top, 0f, 40f, 128f, 128f);
        popup.question = Texts.Add(inside, "", Look.Section, align: Align.Center, name: "Question").Strip(172f, 30f, 24f, 24f);
        popup.holds = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Holds").Strip(204f, 46f, 24f, 24f).Wrapped();
        // The yes button starts without a text, because Refresh writes it together with the
        // button's state.
        popup.open = popup.AddButtons(
            ("BuyBoxNo", "popup_no", ButtonKind.Neutral, popup.Close),
            ("BuyBoxYes", "", ButtonKind.Main, popup.BuyBox));
        return popup;
    }

    public void Init(int type)
    {
        // Must come before Refresh, which looks up the price by this field.
        boxType = (BoxType)type;
        BoxData box = BoxesContainer.Instance.GetBox(boxType);
        ShownPrize look = ShownPrize.Box(boxType);
        boxIcon.Picture = Icons.Get(look.Icon);
        question.Text = LocalizationManager.GetText("cards_pack_yesno_text", look.Name, "<icon=ticket> " + box.collectCost.GetAmount());
        holds.Text = LocalizationManager.GetText("cards_pack_holds", NumberText.Of(box.cardCount), string.Join(", ", Sure(box)));
        Refresh();
    }

    public void Show()
    {
        // A handler that is added twice runs twice, so it is added only if Open reports that the
        // window opened.
        if (Open())
            Wallet.CollectAction += Refresh;
    }

    public override void Close()
    {
        // Removing a handler that isn't there does nothing, so no check is needed for a window
        // that never began to listen.
        Wallet.CollectAction -= Refresh;
        base.Close();
    }

    public void BuyBox()
    {
        // Covers calls that don't come from a ready button: a closed window or a price out of
        // reach starts nothing.
        if (!isActive || open.IsOutOfReach)
            return;
        // Closing first ends the listening, so a change of tickets from here on no longer redraws
        // this window.
        Close();
        GameController game = GameController.Instance;
        // A new type of box needs its own case here; without one the window would close and
        // nothing would open.
        switch (boxType)
        {
            case BoxType.Iron:
                game.RotateIron();
                break;
            case BoxType.Steel:
                game.RotateSteel();
                break;
            case BoxType.Golden:
                game.RotateGolden();
                break;
            case BoxType.Diamond:
                game.RotateDiamond();
                break;
        }
    }

    /// <summary>
    /// The window can be destroyed without Close. The wallet would then keep the handler and call
    /// Refresh on a destroyed window.
    /// </summary>
    protected override void OnDestroyed() => Wallet.CollectAction -= Refresh;

    /// <summary>Updates the button: it opens the box, or shows how many tickets are missing.</summary>
    private void Refresh()
    {
        // Missing tickets are rounded up, so the number shown is never too small: with a price of
        // 10 and 7.4 in hand, 2.6 are missing, the text says 3 and the share is 0.74.
        BigNumber has = Wallet.CollectAmount;
        BigNumber price = BoxesContainer.Instance.GetBox(boxType).collectCost;
        if (has >= price)
            open.Set(Offer.Ready, LocalizationManager.GetText("cards_open"));
        else
            open.Set(Offer.TooDear, LocalizationManager.GetText("event_to_go", "<icon=ticket> " + new BigNumber(Math.Ceiling((price - has).GetValue())).GetAmount()), (float)(has / price).GetValue());
    }

    /// <summary>The guaranteed cards as texts, such as "Rare x4".</summary>
    private static IEnumerable<string> Sure(BoxData box) => box.rarities
        .Select(static (share, rarity) => (share.Guaranteed, rarity))
        .Where(static sure => sure.Guaranteed > 0)
        .Select(static sure => $"{CardLook.RarityOf((CardType)sure.rarity)} x{sure.Guaranteed}".Replace(' ', '\u00A0').In(RarityLook.Light(sure.rarity)));
}
