/*
 * Shows one product of the guild's shop as a list row with a buy button. Create makes the row with
 * empty texts and connects the button to the given callback; Refresh then fills in the texts,
 * price and state from the shop's data and the player's guild points. The view itself changes no
 * amounts: a click only passes the product's type on.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>A product of the guild's shop with its price.</summary>
public sealed class GuildProductView : Component
{
    public PerkType type;

    private ListRow row = null!;

    /// <summary>
    /// Null until Create has added the action to the row, so it can't be used before that.
    /// </summary>
    public ActionButton Button => row.Action!;

    public static GuildProductView Create(Transform parent, PerkType type, Action<PerkType> buy)
    {
        (string icon, TileColor color) = type switch
        {
            PerkType.Soft => ("cash-case", TileColor.Blue),
            PerkType.CriticalNitro => ("skill-extreme", TileColor.Coral),
            PerkType.RandomBlueprint => ("blueprint", TileColor.Mint),
            _ => ("ticket", TileColor.Violet),
        };
        ListRow row = ListRow.Create(parent, icon, color, "", "", 84f);
        var view = row.Object.Add<GuildProductView>();
        view.type = type;
        view.row = row;
        row.AddAction("", ButtonKind.Main, 124f, "GuildBuy" + type).Clicked += () =>
        {
            // The button is looked up at the time of the click, so the state that the last Refresh
            // set decides whether the purchase goes on.
            if (!view.Button.IsOutOfReach)
                buy(type);
        };
        return view;
    }

    /// <summary>The prize whose icons fly up after a purchase.</summary>
    public static ShownPrize PrizeOf(PerkType type, float amount) =>
        type is PerkType.Collect1 or PerkType.Collect2 ? ShownPrize.Of(UnitType.Collect, amount) : PackPrizes.Perk(type, (int)amount);

    /// <summary>Updates the texts and the button. A product that the service doesn't sell is hidden.</summary>
    public void Refresh()
    {
        GuildProduct product = GuildShopContainer.GetProductData(type);
        // The shop calls Refresh on hidden views too, so a product comes back once its amount is
        // above zero.
        Object.Active = product.amount > 0f;
        if (!Object.Active)
            return;
        BigNumber coins = PlayerAmountController.Instance.GuildAmount;
        string amount = new BigNumber(product.amount).GetAmount();
        (string name, string line) = type switch
        {
            PerkType.Soft => ("guild_perk_cash", "guild_perk_cash_line"),
            PerkType.CriticalNitro => ("guild_perk_nitro", "guild_perk_nitro_line"),
            PerkType.RandomBlueprint => ("guild_perk_blueprints", "guild_perk_blueprints_line"),
            _ => ("guild_perk_collect", "guild_perk_collect_line"),
        };
        row.Name.Text = LocalizationManager.GetText(name, amount);
        row.Line.Text = LocalizationManager.GetText(line);
        // Having exactly the price is enough.
        bool isDear = coins < product.cost;
        // The last argument is the share of the price that the player already has: 50 points of
        // 200 give 0.25. It is computed only when the points fall short, so a free product doesn't
        // cause a division by zero.
        Button.Set(isDear ? Offer.TooDear : Offer.Ready, "<icon=guild> " + BigNumber.WholePrice(product.cost, coins).GetAmount(), isDear ? (float)(coins.GetValue() / product.cost) : 0f);
    }
}
