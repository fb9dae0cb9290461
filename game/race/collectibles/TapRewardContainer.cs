using System.Globalization;
using Engine;

/// <summary>How often collectibles appear beside the road, and what they give.</summary>
public sealed class TapRewardContainer
{
    private const string TableName = "tap_item_rewards";

    /// <summary>The table has two lines of titles; its one row of numbers is the third.</summary>
    private const int Line = 2;
    private const int CellCount = 10;

    private static TapRewardContainer? instance;

    public float minTimeToSpawnReward = 60f;
    public float maxTimeToSpawnReward = 120f;

    /// <summary>Seconds that a collectible on the screen waits to be tapped.</summary>
    public float RewardTimer = 25f;

    /// <summary>Percent of the collectibles that pay at once, without a video.</summary>
    public float InstantRewardChance = 80f;
    public float InstantDoubleCashTimeToAdd = 60f;
    public float AdDoubleCashTimeToAdd = 180f;
    public int InstantDiamondBonus = 1;

    /// <summary>The share by which parts get cheaper.</summary>
    public float CostsBonusMultiplier = 0.1f;
    public float UpgradeCostDecreaseTime = 300f;
    public float MoreCollectorPointsTime = 300f;
    public int CollectorMultiplier = 2;

    public static TapRewardContainer Instance => instance ??= new TapRewardContainer();

    /// <summary>Reads the table; without a usable one the values above stay.</summary>
    public void Load()
    {
        string[] lines = ContentManager.LoadLines(TableName);
        string[] cells = lines.Length > Line ? lines[Line].Split('\t') : [];
        if (cells.Length < CellCount)
        {
            Log.Error($"Table {TableName} has no line of {CellCount} cells.");
            return;
        }
        string[] seconds = cells[0].Split(';');
        minTimeToSpawnReward = Number(seconds[0]);
        maxTimeToSpawnReward = Number(seconds[^1]);
        RewardTimer = Number(cells[1]);
        InstantRewardChance = Number(cells[2]);
        InstantDoubleCashTimeToAdd = Number(cells[3]);
        AdDoubleCashTimeToAdd = Number(cells[4]);
        InstantDiamondBonus = (int)Number(cells[5]);
        CostsBonusMultiplier = Number(cells[6]);
        UpgradeCostDecreaseTime = Number(cells[7]);
        MoreCollectorPointsTime = Number(cells[8]);
        CollectorMultiplier = (int)Number(cells[9]);
    }

    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}
