using System;
using System.Collections.Generic;

/// <summary>The prices of hiring and firing, for one size of the crew.</summary>
/// <param name="upgradeCost">Ascend points to hire another member.</param>
/// <param name="rerollPremiumCost">Diamonds to fire a member.</param>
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

    /// <summary>The prices by the number of people hired.</summary>
    public IReadOnlyDictionary<int, AscendCostData> GetRows() => rows;

    /// <summary>The price of the next hire. After the end of the table it is more than a player can have.</summary>
    public BigNumber GetNewAscendCost(int ascendCount) => rows.TryGetValue(ascendCount, out AscendCostData row)
        ? Reduced(row.upgradeCost, CardSetsData.GetSetBonus(SetReward.crew_hire_cost))
        : double.MaxValue;

    public BigNumber GetRerollAscendPremiumCost(int ascendCount) => Reduced(
        ascendCount >= FullCrew ? PriceWithFullCrew : rows.GetValueOrDefault(ascendCount).rerollPremiumCost,
        CardSetsData.GetSetBonus(SetReward.crew_fire_cost));

    /// <summary>If rows before it were left out, this one stands in for them.</summary>
    protected override void ReadRow(Cells row)
    {
        var prices = new AscendCostData(row.Int(2), row.Int(3));
        while (rows.Count <= row.Index)
            rows.Add(rows.Count, prices);
    }

    /// <summary>The price never falls below 0, however many discounts there are.</summary>
    private static BigNumber Reduced(BigNumber price, float discount) => price - (price * Math.Clamp(discount, 0f, 1f));
}
