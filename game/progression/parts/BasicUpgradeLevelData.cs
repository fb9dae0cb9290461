/// <summary>One level of a part: the price of all levels from 1 to this one together, and the part's strength at this level.</summary>
public readonly record struct BasicUpgradeLevelData(BigNumber totalCost, BigNumber gearScore);
