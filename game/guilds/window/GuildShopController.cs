/*
 * Sells boosts, blueprints and collector coins for guild points. Build creates one view per entry
 * of the type list and gives each TryBuyProduct as its callback, which checks the price, takes the
 * points, hands out the goods and saves. While the pane is open it listens to the wallet's
 * GuildAction, so that prices and buttons follow the points.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The guild's shop, where the player pays with guild points. The products come from the service, but buying doesn't need it.</summary>
public sealed class GuildShopController : GuildPane
{
    private const int BlueprintsInPack = 3;

    /// <summary>
    /// The order here is the order of the rows in the list.
    /// </summary>
    private static readonly PerkType[] types = [PerkType.Soft, PerkType.CriticalNitro, PerkType.RandomBlueprint, PerkType.Collect1, PerkType.Collect2];

    public GuildProductView[] products = [];

    public override void Refresh()
    {
        foreach (GuildProductView view in products)
            view.Refresh();
    }

    public void TryBuyProduct(PerkType type)
    {
        GuildProduct product = GuildShopContainer.GetProductData(type);
        PlayerAmountController wallet = PlayerAmountController.Instance;
        // Checked again here, because the button only reflects the amounts of its last refresh.
        if (product.amount <= 0f || wallet.GuildAmount < product.cost)
            return;
        // Logged before the points are taken, so the event reports the balances that the player
        // had before buying.
        GuildShopAnalytics(type);
        wallet.GuildAmount -= product.cost;
        Give(type, product.amount);
        // Saved only after both the payment and the goods are booked, so that one isn't stored
        // without the other.
        PlayerPrefsController.SaveAll();
        Sounds.Play("upgrade");
        // Find succeeds for the types in the list above, because Build made a view for each;
        // another type would give null here.
        PrizeFlight.Fly(GuildProductView.PrizeOf(type, product.amount), System.Array.Find(products, view => view.type == type)!.Button);
    }

    protected override void Build()
    {
        ScrollView list = ScrollList.Create(Transform, 10f, top: 0f);
        Transform rows = list.Content!;
        Texts.Add(rows, "", Look.Body, Palette.Text2, name: "Hint").Sized(516f, 40f).Wrapped().Localize("guild_shop_hint");
        products = System.Array.ConvertAll(types, type => GuildProductView.Create(rows, type, TryBuyProduct));
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // GuildPane.Open ignores a pane that is already active, so opening adds one subscription,
        // which OnClose takes away again.
        PlayerAmountController.Instance.GuildAction += Refresh;
    }

    protected override void OnClose() => PlayerAmountController.Instance.GuildAction -= Refresh;

    /// <summary>
    /// Covers a pane that is destroyed while open, which the wallet would otherwise keep calling.
    /// After a normal close, removing the handler a second time does nothing.
    /// </summary>
    protected override void OnDestroyed() => PlayerAmountController.Instance.GuildAction -= Refresh;

    private static void Give(PerkType type, float amount)
    {
        switch (type)
        {
            case PerkType.Collect1:
            case PerkType.Collect2:
                PlayerAmountController.Instance.CollectAmount += amount;
                break;
            case PerkType.RandomBlueprint:
                // Gives the packs one by one. An amount of 2 adds 6 blueprints to collect if the
                // remote switch is on, and otherwise calls Reward twice. A fraction is dropped, so
                // 2.7 counts as 2.
                for (int i = 0; i < (int)amount; i++)
                {
                    if (FirebaseRemoteHelper.shopChangesActive)
                        BlueprintsPacksController.blueprintsToCollect += BlueprintsInPack;
                    else
                        PerkRewards.Reward(PerkType.RandomBlueprint);
                }
                break;
            default:
                PerkManager.Instance.Add(type, (int)amount);
                break;
        }
    }

    private static void GuildShopAnalytics(PerkType type)
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        var hard = new EventParameter("hard_amount", wallet.PremiumAmount.GetValue());
        var coins = new EventParameter("guild_coins_amount", wallet.GuildAmount.GetValue());
        // Only the collector coin events send this balance; the others send the premium amount
        // instead.
        var collect = new EventParameter("collector_amount", wallet.CollectAmount.GetValue());
        (string name, EventParameter[] parameters) = type switch
        {
            PerkType.Soft => ("buy_cash_case_guild_shop", (EventParameter[])[hard, coins]),
            PerkType.CriticalNitro => ("buy_nitro_burst_guild_shop", [hard, coins]),
            PerkType.RandomBlueprint => ("buy_blueprint_pack_guild_shop", [hard, coins, new EventParameter("car_amount", CarManager.Instance.GetUnlockCarsCount())]),
            PerkType.Collect1 => ("buy_collector_coins_guild_shop_1", [collect, coins]),
            _ => ("buy_collector_coins_guild_shop_2", [collect, coins]),
        };
        Events.Log(name, LogTo.Both, parameters);
    }
}
