using System.Linq;

/// <summary>A copy of what hiring and firing cost, for the developer's data viewer.</summary>
public struct AscendUpgradeParameterViewer
{
    public Row[] ascendCostData;

    public void Load() => ascendCostData =
        [.. AscendParametersDataContainer.Instance.GetRows().Select(static row => new Row(row.Key, row.Value.upgradeCost, row.Value.rerollPremiumCost))];

    /// <summary>The prices for one size of the crew.</summary>
    public readonly record struct Row(int upgradeCount, int upgradeCost, int rerollPremiumCost);
}
