using System.Collections.Generic;

/// <summary>A kind of boost in the table.</summary>
/// <param name="description">The beginning of its text ids.</param>
/// <param name="amount">The cash that <see cref="PerkType.Soft"/> pays, as a multiple of the pay for one opponent. Other kinds don't use it.</param>
/// <param name="cost">The price in diamonds.</param>
public sealed record PerkData(string description, float amount, float cost)
{
    public static PerkType ParseType(string text) => text switch
    {
        "soft" => PerkType.Soft,
        "criticalNitro" => PerkType.CriticalNitro,
        "randomBlueprint" => PerkType.RandomBlueprint,
        "carChange" => PerkType.CarChange,
        _ => PerkType.None,
    };
}

/// <summary>The table of boosts.</summary>
public sealed class PerkContainer : ContentContainer
{
    private static PerkContainer? instance;

    public readonly Dictionary<PerkType, PerkData> perks = [];

    private PerkContainer() => contentName = "perks";

    public static PerkContainer Instance => Loaded(instance ??= new PerkContainer());

    public PerkData? GetPerkData(PerkType type) => perks.GetValueOrDefault(type);

    public float GetAmount(PerkType type) => GetPerkData(type)?.amount ?? 0f;

    public float GetCost(PerkType type) => GetPerkData(type)?.cost ?? 0f;

    protected override void ReadRow(Cells row)
    {
        PerkType type = PerkData.ParseType(row.Text(2));
        // If a kind has two rows, the first one counts.
        if (type != PerkType.None)
            perks.TryAdd(type, new PerkData(row.Text(1), row.Float(3), row.Float(4)));
    }
}
