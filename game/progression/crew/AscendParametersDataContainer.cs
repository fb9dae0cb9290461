using System;
using System.Collections.Generic;

/// <summary>What it costs to hire and to fire with so many people in the crew.</summary>
/// <param name="upgradeCost">Ascend points for one more.</param>
/// <param name="rerollPremiumCost">Diamonds for letting one go.</param>
public readonly record struct AscendCostData(int upgradeCost, int rerollPremiumCost);

/// <summary>The table of prices for hiring and firing, a row for each number of people hired.</summary>
public sealed class AscendParametersDataContainer : ContentContainer
{
    private const int FullCrew = 22;
    private const int PriceWithFullCrew = 1100;

    private static AscendParametersDataContainer? instance;

    private readonly Dictionary<int, AscendCostData> rows = [];

    private AscendParametersDataContainer() => contentName = "ascend_parameters";

    public static AscendParametersDataContainer Instance => Loaded(instance ??= new AscendParametersDataContainer());

    /// <summary>By the number of people hired.</summary>
    public IReadOnlyDictionary<int, AscendCostData> GetRows() => rows;

    /// <summary>More than anybody has where the table ends.</summary>
    public BigNumber GetNewAscendCost(int ascendCount) => rows.TryGetValue(ascendCount, out AscendCostData row)
        ? Reduced(row.upgradeCost, CardSetsData.GetSetBonus(SetReward.crew_hire_cost))
        : double.MaxValue;

    public BigNumber GetRerollAscendPremiumCost(int ascendCount) => Reduced(
        ascendCount >= FullCrew ? PriceWithFullCrew : rows.GetValueOrDefault(ascendCount).rerollPremiumCost,
        CardSetsData.GetSetBonus(SetReward.crew_fire_cost));

    protected override void ReadRow(Cells row) => rows.Add(row.Index, new AscendCostData(row.Int(2), row.Int(3)));

    /// <summary>Nobody is paid for buying, however many discounts there are.</summary>
    private static BigNumber Reduced(BigNumber price, float discount) => price - (price * Math.Clamp(discount, 0f, 1f));
}
