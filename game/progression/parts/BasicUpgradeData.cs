/*
 * Looks up one part's total cost and gear score by level.
 */
using System;
using System.Collections.Generic;

/// <summary>One part's levels; the first entry is level 1.</summary>
public sealed class BasicUpgradeData
{
    public BasicUpgradeType type;
    public List<BasicUpgradeLevelData> upgrades = [];

    public List<BasicUpgradeLevelData> GetUpgradeData() => upgrades;

    public BigNumber GetTotalCost(int level) => Row(level).totalCost;

    public BigNumber GetGearScore(int level) => Row(level).gearScore;

    /// <summary>
    /// Level 1 is index 0, and a level beyond the table gets the last row. The level must be at
    /// least 1.
    /// </summary>
    private BasicUpgradeLevelData Row(int level) => upgrades[Math.Min(level, upgrades.Count) - 1];
}
