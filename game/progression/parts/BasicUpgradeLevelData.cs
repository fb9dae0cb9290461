/// <summary>What a part has cost in all up to one level, and what it gives there.</summary>
public readonly record struct BasicUpgradeLevelData(BigNumber totalCost, BigNumber gearScore);
