using System.Collections.Generic;
using System.Linq;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>What a purchase in the guild's shop gives, and its price in guild points.</summary>
public readonly record struct GuildProduct(float amount, float cost);

/// <summary>The products of the guild's shop. The service sends their amounts and prices; those in the table aren't used.</summary>
public sealed class GuildShopContainer : ContentContainer
{
    private static GuildShopContainer? instance;

    public readonly Dictionary<PerkType, GuildProduct> products = [];

    private GuildShopContainer() => contentName = "guild_shop";

    public static GuildShopContainer Instance => Loaded(instance ??= new GuildShopContainer());

    public static PerkType ParseType(string? text) => text switch
    {
        "perk_1" => PerkType.Soft,
        "perk_2" => PerkType.CriticalNitro,
        "perk_3" => PerkType.RandomBlueprint,
        "currency_collect_1" => PerkType.Collect1,
        "currency_collect_2" => PerkType.Collect2,
        _ => PerkType.None,
    };

    /// <summary>The amount and the price of a product. Both are 0 if the product isn't for sale.</summary>
    public static GuildProduct GetProductData(PerkType type)
    {
        if (GuildManager.MyGuildData?.guildData == null)
            return default;
        GuildShopProduct found = GuildManager.ShopProducts.FirstOrDefault(product => product.name == type.ToString());
        return new GuildProduct(found.amount, found.cost);
    }

    protected override void ReadRow(Cells row) => products.Add(ParseType(row.Text(1)), new GuildProduct(row.Float(2), row.Float(3)));
}
