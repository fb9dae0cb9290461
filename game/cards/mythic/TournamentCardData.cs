/*
 * Keeps one reward per row of the content table and finds it by card level, handing out the shared
 * all-zero reward when no row has that level.
 */
using System.Collections.Generic;

/// <summary>The table of what the mythic card of tournaments gives, level by level.</summary>
public sealed class TournamentCardData : ContentContainer
{
    private static readonly TournamentCardReward nothing = new();

    private static TournamentCardData? instance;

    private readonly List<TournamentCardReward> rewards = [];

    private TournamentCardData()
    {
        contentName = "tournament_card";
        titleLines = 2;
    }

    public static TournamentCardData Instance => Loaded(instance ??= new TournamentCardData());

    public static TournamentCardReward GetReward(int lvl) => Instance.rewards.Find(reward => reward.cardLvl == lvl) ?? nothing;

    /// <summary>
    /// This counts rows, so it equals the highest level only while the rows run from 1 without gaps
    /// or repeats.
    /// </summary>
    public static int GetMaxLvl() => Instance.rewards.Count;

    protected override void ReadRow(Cells row) =>
        rewards.Add(new TournamentCardReward(row.Int(0), row.Int(1), row.Float(2), row.Float(3), row.Int(4)));
}
