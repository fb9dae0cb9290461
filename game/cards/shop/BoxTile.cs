/*
 * Offers one type of box on the cards screen. Create fixes the look, the count and the price,
 * while Refresh decides whether the tile is visible and what its button says, based on the
 * player's tickets. Refresh has to run again when the tickets or the gift change, since nothing
 * here listens for that. A click only asks for the purchase popup and spends nothing itself.
 */
using Engine;
using Quorvi.Localization;

/// <summary>A box for sale: its name, how many cards it holds, and its price in tickets.</summary>
public sealed class BoxTile : Component
{
    public const float Height = 198f;

    /// <summary>The background colours of the four boxes, by <see cref="BoxType"/>.</summary>
    private static readonly uint[] metals = [0x3C4A92, 0x3B6A9C, 0x8A6A2C, 0x6A45A8];

    private BoxType type;
    private ActionButton buy = null!;
    /// <summary>
    /// Read once in Create, and only if the box is for sale at that moment.
    /// </summary>
    private BigNumber price;

    public RectTransform BuyButton => buy.Rect;

    public static BoxTile Create(Transform parent, BoxType type)
    {
        // Changes a copy of the shared row surface, so other rows keep their colours. The type's
        // number is the index into metals.
        Surface face = Surfaces.Row with { Fill = [Color.Hex(metals[(int)type]), Color.Hex(0x2B2C66)] };
        Shape shape = Pictures.Surface(parent, face, type + "Box");
        var tile = shape.Object.Add<BoxTile>();
        tile.type = type;
        Texts.Add(shape.Transform, "", Look.Name, name: "Name").At(14f, 12f, 158f, 24f).Localize($"cards_pack{(int)type + 1}_card_name");
        if (BoxesContainer.Instance.Has(type))
        {
            BoxData box = BoxesContainer.Instance.GetBox(type);
            tile.price = box.collectCost;
            string count = "<icon=cards> " + NumberText.Of(box.cardCount);
            Chip.Create(shape.Transform, count, Surfaces.Pill, 24f, "Count").Held(Align.TopRight, 12f, 12f, 52f, 24f);
        }
        Pictures.Icon(shape.Transform, ShownPrize.Box(type).Icon).Held(Align.Top, 0f, 34f, 102f, 102f);
        tile.buy = ActionButton.Create(shape.Transform, "Buy" + type, "", ButtonKind.Main, Look.Section).LowerStrip(13f, 48f, 13f, 13f);
        tile.buy.OpensWindow = true;
        tile.buy.Clicked += () => GUIController.instance.ShowBuyBoxPopup((int)type);
        return tile;
    }

    /// <summary>The tutorial's free iron box is shown even if iron boxes aren't for sale.</summary>
    public void Refresh()
    {
        // Only the iron box can be the gift. That case returns before the price is looked at, so
        // the button says it is free whatever the player has.
        bool isGift = type == BoxType.Iron && CardTutorial.IsGiftWaiting;
        Object.Active = isGift || BoxesContainer.Instance.Has(type);
        if (isGift)
        {
            buy.Set(Offer.Ready, LocalizationManager.GetText("cards_free"));
            return;
        }
        BigNumber has = PlayerAmountController.Instance.CollectAmount;
        bool isAffordable = has >= price;
        // The share is worked out only when there are too few tickets: 30 of 120 give 0.25. A
        // price of 0 can't be the divisor unless the amount is negative.
        buy.Set(isAffordable ? Offer.Ready : Offer.TooDear, "<icon=ticket> " + price.GetAmount(), isAffordable ? 1f : (float)(has.GetValue() / price.GetValue()));
    }
}
