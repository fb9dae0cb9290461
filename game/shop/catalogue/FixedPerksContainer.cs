using System.Collections.Generic;

/// <summary>A boost and how many of it, as packs hold them.</summary>
public readonly record struct FixedPerkData(int perkId, int amount);

/// <summary>The boosts that packs hold; a pack names its row.</summary>
public sealed class FixedPerksContainer : ContentContainer
{
    private static FixedPerksContainer? instance;

    private readonly List<FixedPerkData> fixedPerks = [];

    private FixedPerksContainer() => contentName = "fixed_perks";

    public static FixedPerksContainer Instance => Loaded(instance ??= new FixedPerksContainer());

    public int GetCount() => fixedPerks.Count;

    public int GetPerkId(int row) => GetFixedPerk(row).perkId;

    public int GetAmount(int row) => GetFixedPerk(row).amount;

    /// <summary>Nothing outside the table.</summary>
    public FixedPerkData GetFixedPerk(int row) => row >= 0 && row < fixedPerks.Count ? fixedPerks[row] : default;

    protected override void ReadRow(Cells row) => fixedPerks.Add(new FixedPerkData(row.Int(1), row.Int(2)));
}
