/*
 * Holds the blueprint packs of a content table and works out what a tier's pack costs and
 * contains. ReadRow adds rows in table order, so a row's position is its tier. Above tier 0,
 * GetPack takes only the name from the row; price and count are looked up in the remote
 * configuration at each call.
 */
using System.Collections.Generic;

/// <summary>The table of blueprint packs. Pack 0 is the free one; prices and sizes of the others come with the remote configuration.</summary>
public sealed class BlueprintPacksContainer : ContentContainer
{
    private static BlueprintPacksContainer? instance;

    private readonly List<BlueprintPackData> packs = [];

    private BlueprintPacksContainer() => contentName = "blueprint_boxes_parameters";

    public static BlueprintPacksContainer Instance => Loaded(instance ??= new BlueprintPacksContainer());

    public int PacksCount() => packs.Count;

    /// <summary>The pack with blueprints of this tier.</summary>
    public BlueprintPackData GetPack(int tier)
    {
        if (tier < 0 || tier >= packs.Count)
            return new BlueprintPackData { hardCost = BlueprintPackData.NotForSale };
        BlueprintPackData row = packs[tier];
        // A price below 0.01 counts as free and keeps the row's own count; otherwise RemoteConfig
        // sets the count.
        if (tier == 0)
            return row.hardCost.GetValue() < 0.01 ? row : new BlueprintPackData { name = row.name, hardCost = row.hardCost, blueprintCount = (int)RemoteConfig.GetLong("BlueprintCountOverall") };
        // Tier 0 has no lootbox, so the indexes differ by one: tier 3 reads lootboxes[2], and a
        // tier equal to Count is still valid.
        bool isKnown = FirebaseRemoteHelper.cardsDropConfig is { } config && tier <= config.lootboxes.Count;
        LootboxesConfig? sold = isKnown ? FirebaseRemoteHelper.cardsDropConfig!.lootboxes[tier - 1] : null;
        return sold is { price: > 0, amount: > 0 }
            ? new BlueprintPackData { name = row.name, hardCost = sold.price, blueprintCount = sold.amount }
            : new BlueprintPackData { name = row.name, hardCost = BlueprintPackData.NotForSale };
    }

    protected override void ReadRow(Cells row) =>
        packs.Add(new BlueprintPackData { name = row.Text(1), hardCost = row.Big(2), blueprintCount = row.Int(3) });
}
