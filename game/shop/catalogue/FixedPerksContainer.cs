using System.Collections.Generic;

/// <summary>A kind of boost in a pack, and how many of it the pack gives.</summary>
public readonly record struct FixedPerkData(int perkId, int amount);

/// <summary>The table of the boosts in packs. A pack refers to a row of it.</summary>
public sealed class FixedPerksContainer : ContentContainer
{
    private static FixedPerksContainer? instance;

    private readonly List<FixedPerkData> fixedPerks = [];

    private FixedPerksContainer() => contentName = "fixed_perks";

    public static FixedPerksContainer Instance => Loaded(instance ??= new FixedPerksContainer());

    public int GetCount() => fixedPerks.Count;

    public int GetPerkId(int row) => GetFixedPerk(row).perkId;

    public int GetAmount(int row) => GetFixedPerk(row).amount;

    /// <summary>A row outside the table gives an amount of 0.</summary>
    public FixedPerkData GetFixedPerk(int row) => row >= 0 && row < fixedPerks.Count ? fixedPerks[row] : default;

    protected override void ReadRow(Cells row) => fixedPerks.Add(new FixedPerkData(row.Int(1), row.Int(2)));
}
