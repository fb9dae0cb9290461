using System.Collections.Generic;

/// <summary>A step of the guild's boost.</summary>
/// <param name="bonusMultiplier">Multiplies the guild experience and guild points that an opponent pays.</param>
/// <param name="timeRange">The step applies up to this many minutes of guild time.</param>
/// <param name="addTimeCostPremium">The price for more guild time, in diamonds.</param>
/// <param name="addTimeAmount">The minutes that this price buys.</param>
public readonly record struct GuildBonusData(float bonusMultiplier, int timeRange, float addTimeCostPremium, float addTimeAmount);

/// <summary>The steps of the boost. Each step needs a row in the table, but the service sends the values.</summary>
public sealed class GuildBonusContainer : ContentContainer
{
    private const int Steps = 3;

    private static GuildBonusContainer? instance;

    private readonly List<GuildBonusData> bonuses = [];

    private GuildBonusContainer() => contentName = "guild_bonus";

    public static GuildBonusContainer Instance => Loaded(instance ??= new GuildBonusContainer());

    /// <summary>The most minutes of guild time that can be saved up.</summary>
    public int GetLimitTime() => Steps * (int)GuildManager.NextTimeLvDuration;

    /// <summary>Step 0 applies without guild time.</summary>
    public GuildBonusData GetBonus(int number) => number < 0 || number >= bonuses.Count
        ? default
        : new GuildBonusData(
            number == 0 ? 1f : 1f + (GuildManager.NextTimeLvBonus * number),
            number * (int)GuildManager.NextTimeLvDuration,
            GuildManager.TimeBuyCost,
            GuildManager.TimeBuyReward);

    public GuildBonusData GetLastBonusData() => bonuses[^1];

    protected override void ReadRow(Cells row) => bonuses.Add(new GuildBonusData(row.Float(0), row.Int(1), row.Float(2), row.Float(3)));
}
