/// <summary>One level of a part. The total cost is the price of all levels up to this one.</summary>
public readonly record struct BasicUpgradeLevelData(BigNumber totalCost, BigNumber gearScore);
