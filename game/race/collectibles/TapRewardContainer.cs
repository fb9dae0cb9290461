/// <summary>How often collectibles appear beside the road, and what they give.</summary>
public sealed class TapRewardContainer : ContentContainer
{
    private static TapRewardContainer? instance;

    public float minTimeToSpawnReward = 60f;
    public float maxTimeToSpawnReward = 120f;

    /// <summary>Seconds that the gift at the edge of the screen waits to be tapped.</summary>
    public float RewardTimer = 25f;

    /// <summary>Percent of the collectibles that pay at once, without a video.</summary>
    public float InstantRewardChance = 80f;
    public float InstantDoubleCashTimeToAdd = 60f;
    public float AdDoubleCashTimeToAdd = 180f;
    public int InstantDiamondBonus = 1;

    /// <summary>The share by which a bonus makes parts cheaper, for <see cref="UpgradeCostDecreaseTime"/> seconds.</summary>
    public float CostsBonusMultiplier = 0.1f;
    public float UpgradeCostDecreaseTime = 300f;
    public float MoreCollectorPointsTime = 300f;
    public int CollectorMultiplier = 2;

    private TapRewardContainer()
    {
        contentName = "tap_item_rewards";
        titleLines = 2;
    }

    public static TapRewardContainer Instance => Loaded(instance ??= new TapRewardContainer());

    /// <summary>Reads the only row of the table. If a cell can't be read, its value and all later values keep their defaults.</summary>
    protected override void ReadRow(Cells row)
    {
        if (row.Index > 0)
            return;
        (minTimeToSpawnReward, maxTimeToSpawnReward) = row.Range(0);
        RewardTimer = row.Float(1);
        InstantRewardChance = row.Float(2);
        InstantDoubleCashTimeToAdd = row.Float(3);
        AdDoubleCashTimeToAdd = row.Float(4);
        InstantDiamondBonus = row.Int(5);
        CostsBonusMultiplier = row.Float(6);
        UpgradeCostDecreaseTime = row.Float(7);
        MoreCollectorPointsTime = row.Float(8);
        CollectorMultiplier = row.Int(9);
    }
}
