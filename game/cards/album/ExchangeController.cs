/*
 * A popup in which the player picks with a slider how many spare copies of one card to sell. Show
 * stores the card and sets the slider's range, and the selling methods rely on both. Plus, minus
 * and dragging all just change the slider, whose Changed event leads to SetSellCount, the one
 * place that works out the amount and the price. SellCards reads the slider again when the sale is
 * confirmed, then closes the popup.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>Sells spare copies of a card for tickets.</summary>
public sealed class ExchangeController : Popup
{
    private CardType cardType;
    private int cardID;
    private CardPlate card = null!;
    private Label maxCards = null!;
    private Label countCards = null!;
    private Slider slider = null!;
    private ActionButton sell = null!;

    public static ExchangeController Build(Transform parent)
    {
        var popup = Make<ExchangeController>(parent, "cards_exchange_title", 410f, 424f);
        Transform inside = popup.frame.Frame.Transform;
        popup.card = CardPlate.Create(inside, 150f, 168f).Held(Align.Top, 0f, 44f, 150f, 168f);
        popup.maxCards = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Spare").Strip(218f, 22f, 20f, 20f);
        popup.slider = SliderRow.MakeSlider(inside).Strip(260f, 18f, 82f, 82f);
        // Whole steps keep the cast in GetSliderValue from cutting off a fraction.
        popup.slider.WholeNumbers = true;
        popup.slider.Changed += _ => popup.SetSellCount();
        ActionButton.Square(inside, "Minus", "minus").Held(Align.TopLeft, 18f, 246f, 46f, 46f).Clicked += popup.Sub;
        ActionButton.Square(inside, "Plus", "plus").Held(Align.TopRight, 18f, 246f, 46f, 46f).Clicked += popup.Add;
        popup.countCards = Texts.Add(inside, "", Look.Section, align: Align.Center, name: "Price").Strip(302f, 32f, 20f, 20f);
        popup.sell = popup.AddButtons(
            ("ExchangeNo", "popup_no", ButtonKind.Neutral, popup.Close),
            ("ExchangeSell", "cards_exchange_sell", ButtonKind.Main, popup.SellCards));
        return popup;
    }

    public void Show(CardType type, int id)
    {
        (cardType, cardID) = (type, id);
        // The number of spare copies is the slider's upper end, so the player can't choose more
        // than there were when the popup opened.
        int spare = CardManager.Instance.GetCardsOnLevel(type, id);
        card.Show(type, id);
        maxCards.Text = LocalizationManager.GetText("cards_exchange_spare", NumberText.Of(spare));
        slider.Min = 0f;
        slider.Max = spare;
        slider.SetQuietly(0f);
        // Called directly, because the texts must change for a new card even when the slider stays
        // at 0.
        SetSellCount();
        Open();
    }

    public int GetSliderValue() => (int)slider.Value;

    public void SetSellCount()
    {
        int count = GetSliderValue();
        // The price is for one copy and depends on the rarity alone: at 20 tickets each, 3 copies
        // show 60.
        SetInfo(count, CardTiersContainer.Instance.GetPrice(cardType) * count);
    }

    /// <summary>
    /// Stops at the ends of the range: at 5 of 5, plus gives 6 and is cut back to 5.
    /// </summary>
    public void Add() => slider.Value = MathF.Min(slider.Value + 1f, slider.Max);

    public void Sub() => slider.Value = MathF.Max(slider.Value - 1f, slider.Min);

    public void SellCards()
    {
        // A call that comes when the popup isn't active must not sell the copies again.
        if (!isActive)
            return;
        int count = GetSliderValue();
        // With 0 chosen, nothing is sold and the popup only closes.
        if (count > 0)
        {
            PrizeFlight.Fly(ShownPrize.Of(UnitType.Collect, CardTiersContainer.Instance.GetPrice(cardType) * count), sell);
            CardManager.Instance.SellCards(cardType, cardID, count);
            Sounds.Play("claim");
        }
        Close();
    }

    private void SetInfo(int value, BigNumber price)
    {
        string amount = LocalizationManager.GetText("cards_exchange_popup_amount", NumberText.Of(value));
        string worth = LocalizationManager.GetText("cards_exchange_popup_price", "<icon=ticket> " + price.GetAmount());
        countCards.Text = amount + " " + worth;
        // Passes the button's own text back, so only its state changes. At 0 copies it is marked
        // as not affordable.
        sell.Set(value > 0 ? Offer.Ready : Offer.TooDear, sell.Text);
    }
}
