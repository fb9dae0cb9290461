using System.Collections.Generic;

/// <summary>What the card packs of the shop hold and cost.</summary>
public sealed class CardsDropConfig : IRemoteRecord
{
    public int special_pack_card_amount;
    public int special_pack_blueprint_amount;
    public List<LootboxesConfig> lootboxes = [];

    public bool IsSound() => lootboxes?.TrueForAll(static box => box is { amount: >= 0, price: >= 0 }) == true;
}

/// <summary>One size of card box.</summary>
public sealed class LootboxesConfig
{
    public int amount;
    public int price;
}
