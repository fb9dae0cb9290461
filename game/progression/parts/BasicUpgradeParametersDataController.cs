/*
 * Keeps the player's level of each part in memory and in the saved state, and joins it with the
 * table to describe a part at a level. Initialize must run first: it loads the table, then the
 * levels, then the highest level. Changes go through SetCurrentUpgradeLv, which writes both
 * copies.
 */
using System;
using System.Collections.Generic;

/// <summary>The player's levels of the car's parts, and what the table says about them.</summary>
public abstract class BasicUpgradeParametersDataController
{
    private const string SavedLevel = "LoadCurrentUpgradeLv";

    protected static readonly BasicUpgradeType[] types = Enum.GetValues<BasicUpgradeType>();

    protected static Dictionary<BasicUpgradeType, int> upgradesLevel = [];

    /// <summary>The highest level that a part can reach. It is the same for all parts.</summary>
    protected static int maxUpgrades;

    public static void Initialize()
    {
        BasicUpgradeContainer.Instance.Load();
        Load();
        // One part is enough to ask, since each line of the table adds a level to every part.
        maxUpgrades = BasicUpgradeContainer.Instance.GetUpgradesData(BasicUpgradeType.SteeringWheel).GetUpgradeData().Count;
    }

    /// <summary>Reads the levels anew from the saved state.</summary>
    public static void Load()
    {
        upgradesLevel.Clear();
        // The key starts with the enum member's name, so renaming a member would lose its saved
        // level. Negative saved values become 0.
        foreach (BasicUpgradeType type in types)
            upgradesLevel.Add(type, Math.Max(PlayerPrefsController.GetInt(type + SavedLevel, 0), 0));
    }

    public static int GetCurrentUpgradeLv(BasicUpgradeType type) => upgradesLevel[type];

    /// <summary>
    /// Neither caps the level nor updates the total strength; BuyUpgrade and the reset do that
    /// update afterwards.
    /// </summary>
    public static void SetCurrentUpgradeLv(BasicUpgradeType type, int level)
    {
        upgradesLevel[type] = level;
        PlayerPrefsController.SetInt(type + SavedLevel, level);
    }

    public static BasicUpgradeParameter GetBasicUpgradeParameter(BasicUpgradeType type) =>
        GetBasicUpgradeParameter(type, GetCurrentUpgradeLv(type));

    public static BasicUpgradeParameter GetBasicUpgradeParameter(BasicUpgradeType type, int level)
    {
        int capped = Math.Min(maxUpgrades, level);
        // Level 0 has no row in the table, so it is answered here with zero cost and strength.
        if (capped == 0)
            return new BasicUpgradeParameter(type, 0, 0, 0, true);
        BasicUpgradeContainer table = BasicUpgradeContainer.Instance;
        return new BasicUpgradeParameter(type, capped, table.GetGearScore(type, level), table.GetTotalCost(type, level), true);
    }

    public static int GetMaxUpgrades() => maxUpgrades;

    public static int GetAllLevelsSum()
    {
        int sum = 0;
        foreach (BasicUpgradeType type in types)
            sum += upgradesLevel[type];
        return sum;
    }
}
