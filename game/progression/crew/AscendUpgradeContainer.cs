using System;
using System.Collections.Generic;

/// <summary>One level of a crew member.</summary>
/// <param name="upgradeCost">What this level costs; 0 if it can't be bought.</param>
/// <param name="bonusValue">The value of the member's own kind of bonus.</param>
/// <param name="bonusGold">The share that the member also adds to the cash for overtaken opponents.</param>
public readonly record struct AscendUpgradeLevelData(int upgradeCost, float bonusValue, float bonusGold);

/// <summary>The levels of one kind of crew member; a new member has the first.</summary>
public sealed class AscendUpgradeData(string name)
{
    public readonly string name = name;
    public readonly List<AscendUpgradeLevelData> levelData = [];

    /// <summary>How many levels can be bought on top of the first.</summary>
    public int maxLevel;

    public string GetName() => name;

    public float GetBonusValue(int level) => Level(level).bonusValue;

    public float GetBonusGold(int level) => Level(level).bonusGold;

    /// <summary>0 means that there is nothing to buy, so a price with discounts is at least 1.</summary>
    public int GetUpgradeCost(int level)
    {
        int cost = Level(level).upgradeCost;
        float discount = Math.Clamp(CardSetsData.GetSetBonus(SetReward.crew_upgrade_cost), 0f, 1f);
        return cost == 0 ? 0 : Math.Max(1, (int)(cost - (cost * discount)));
    }

    private AscendUpgradeLevelData Level(int level) => level > 0 && level <= levelData.Count ? levelData[level - 1] : default;
}

/// <summary>The table of the crew's levels, three columns for each kind of member.</summary>
public sealed class AscendUpgradeContainer : ContentContainer
{
    private const int FirstCell = 2;
    private const int CellsOfMember = 3;

    private static readonly AscendUpgradeData unknown = new("");

    private static AscendUpgradeContainer? instance;

    private AscendUpgradeData[] types = [];

    private AscendUpgradeContainer()
    {
        contentName = "ascend_upgrades_parameters";
        titleLines = 2;
    }

    public static AscendUpgradeContainer Instance => Loaded(instance ??= new AscendUpgradeContainer());

    /// <summary>All kinds of members in order; the first is kind 1.</summary>
    public IReadOnlyList<AscendUpgradeData> GetUpgrades() => types;

    public int GetUpgradeCost(int type, int level) => Of(type).GetUpgradeCost(level);

    public float GetUpgradeBonusValue(int type, int level) => Of(type).GetBonusValue(level);

    public float GetUpgradeBonusGold(int type, int level) => Of(type).GetBonusGold(level);

    public int GetMaxLevel(int type) => Of(type).maxLevel;

    /// <summary>The number of levels, with those that only a card can add.</summary>
    public int GetUpgradesCount(int type) => Of(type).levelData.Count;

    /// <summary>The first line names the kinds, in the order of <see cref="AscendType"/>.</summary>
    protected override void LoadContent(string[] count, string[] lines)
    {
        types = Array.ConvertAll(count, static name => new AscendUpgradeData(name));
        base.LoadContent(count, lines);
    }

    protected override void ReadRow(Cells row)
    {
        var levels = new AscendUpgradeLevelData[types.Length];
        for (int i = 0; i < levels.Length; i++)
        {
            int cell = FirstCell + (i * CellsOfMember);
            levels[i] = new AscendUpgradeLevelData(row.Int(cell), row.Float(cell + 1), row.Float(cell + 2));
        }
        for (int i = 0; i < levels.Length; i++)
        {
            PlacePrice(types[i].levelData, row.Index, levels[i]);
            if (levels[i].upgradeCost > 0)
                types[i].maxLevel = row.Index;
        }
    }

    private AscendUpgradeData Of(int type) => type > 0 && type <= types.Length ? types[type - 1] : unknown;
}
