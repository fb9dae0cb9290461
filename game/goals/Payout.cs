using System;

/// <summary>A prize: how a screen shows it, and what pays it.</summary>
/// <remarks>Don't keep a payout: some amounts depend on the race and change from one moment to the next.</remarks>
public sealed record Payout(Func<ShownPrize> Show, Action Pay)
{
    public static Payout Amount(UnitType unit, BigNumber amount) => new(() => ShownPrize.Of(unit, amount), () => Add(unit, amount));

    public static Payout Perks(PerkType type, int count) => new(() => PackPrizes.Perk(type, count), () => PerkManager.Instance.Add(type, count));

    public static Payout Boxes(BoxType type, int count) =>
        new(() => ShownPrize.Box(type, count), () => GameController.Instance.RotateCarsds(type, true, count));

    public static Payout GarageBlueprints(int count) =>
        new(() => ShownPrize.GarageBlueprints(count), () => GarageManager.Instance.AddBlueprints(count));

    private static void Add(UnitType unit, BigNumber amount)
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        _ = unit switch
        {
            UnitType.Soft => wallet.SoftAmount += amount,
            UnitType.Premium => wallet.PremiumAmount += amount,
            UnitType.Collect => wallet.CollectAmount += amount,
            UnitType.Ascend => wallet.AscendAmount += amount,
            UnitType.Guild => wallet.GuildAmount += amount,
            _ => throw new ArgumentOutOfRangeException(nameof(unit), unit, "No prize is paid in this unit."),
        };
    }
}
