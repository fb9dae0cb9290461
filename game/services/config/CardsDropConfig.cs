using System.Collections.Generic;

/// <summary>What the card packs of the shop hold and cost.</summary>
public sealed class CardsDropConfig
{
    public int special_pack_card_amount;
    public int special_pack_blueprint_amount;
    public List<LootboxesConfig> lootboxes = [];
}

/// <summary>One size of card box.</summary>
public sealed class LootboxesConfig
{
    public int amount;
    public int price;
}
