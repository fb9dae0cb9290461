using System.Collections.Generic;

/// <summary>What a league pays once when it is passed.</summary>
/// <param name="amount">Diamonds.</param>
/// <param name="collectMultiplier">Shown beside the league's name, unless it is 1. The game doesn't multiply anything by it.</param>
/// <param name="ascendMultiplier">Only shown, like <c>collectMultiplier</c>.</param>
public sealed record LeagueData(float amount, float collectMultiplier, float ascendMultiplier);

/// <summary>The table of what leagues pay.</summary>
public sealed class LeagueReward : ContentContainer
{
    private static LeagueReward? instance;

    private readonly Dictionary<int, LeagueData> leagues = [];

    private LeagueReward() => contentName = "progres_reward";

    public static LeagueReward Instance => Loaded(instance ??= new LeagueReward());

    /// <summary>Leagues count from 0; null beyond the table, and for a row that can't be read.</summary>
    public LeagueData? GetLeaguedata(int index) => leagues.GetValueOrDefault(index);

    protected override void ReadRow(Cells row) => leagues.Add(row.Index, new LeagueData(row.Float(3), row.Float(4), row.Float(5)));
}
