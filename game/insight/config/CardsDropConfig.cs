using System.Collections.Generic;

/// <summary>What the shop's blueprint packs hold and cost, and how many cards and blueprints its special offers give.</summary>
public sealed class CardsDropConfig : IRemoteRecord
{
    public int special_pack_card_amount;
    public int special_pack_blueprint_amount;
    public List<LootboxesConfig> lootboxes = [];

    public bool IsSound() => lootboxes?.TrueForAll(static box => box is { amount: >= 0, price: >= 0 }) == true;
}

/// <summary>A pack of blueprints in the shop: how many it holds, and its price in diamonds.</summary>
public sealed class LootboxesConfig
{
    public int amount;
    public int price;
}
