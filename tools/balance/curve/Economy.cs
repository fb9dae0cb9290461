using System;
using System.Collections.Generic;

namespace Balance;

/// <summary>The numbers from which stages, part levels and milestones are made: tune here, then write the files anew.</summary>
public sealed record Economy
{
    public const int OpponentsInStage = 20;

    /// <summary>More than anybody reaches: the last stage repeats for ever.</summary>
    public int Stages { get; init; } = 700;

    public double FirstStrength { get; init; } = 7.5;

    public double FirstReward { get; init; } = 40;

    /// <summary>How much stronger and richer each stage is than the one before, up to which stage.</summary>
    /// <remarks>
    /// The first run climbs the first slope: the fine knob, +0.01 puts stage 51 some 4 minutes later. The third is gentle, a gift to
    /// whoever has learnt to ascend. On the fourth a run comes a stage or two further than the one before. Behind it all parts are
    /// there, and only strength for good still helps: small steps make some twenty stages a week of it. Sharper bends do harm: one
    /// lucky run rushes past, and the next ten fall short of it. Nobody comes to the last slope.
    /// </remarks>
    public IReadOnlyList<(int LastStage, double Growth)> Slopes { get; init; } =
        [(70, 1.44), (100, 1.3), (250, 1.19), (350, 1.33), (440, 1.11), (500, 1.17), (int.MaxValue, 1.1)];

    /// <summary>What each opponent adds within its stage.</summary>
    public double OpponentStep { get; init; } = 0.02;

    /// <summary>A boss of the first run: how many times as strong as the car before him, and the time to beat him.</summary>
    public (double Strength, double Seconds) Boss { get; init; } = (8, 30);

    /// <summary>A late boss leaves less time: later runs end at a wall, soon, instead of creeping on.</summary>
    public (double Strength, double Seconds) LateBoss { get; init; } = (6, 6);

    /// <summary>Up to which stage all bosses are of the first kind, and from which on of the late one.</summary>
    public (int LastEarly, int FirstLate) Bosses { get; init; } = (55, 90);

    public double BossReward { get; init; } = 3;

    /// <summary>The cap of every part's level, and so the level of the last milestone.</summary>
    public int PartLevels { get; init; } = 1000;

    /// <summary>Price of the first part's first level.</summary>
    public double FirstPrice { get; init; } = 50;

    /// <summary>What the first part gives for each level.</summary>
    public double FirstPower { get; init; } = 0.25;

    /// <summary>
    /// The parts up to this index are the steps of the first run. Small steps keep it even: whoever buys badly farms for
    /// minutes before a boss, not for half an hour. The later parts lie further apart, to last through many ascends.
    /// </summary>
    public int LastEarlyPart { get; init; } = 12;

    public double EarlyPriceStep { get; init; } = 5;

    /// <summary>The sharp knob: -0.1 puts stage 51 some 20 minutes later.</summary>
    public double EarlyPowerStep { get; init; } = 3.23;

    /// <summary>Changed only together with the power: power = price^0.8.</summary>
    public double LatePriceStep { get; init; } = 400;

    public double LatePowerStep { get; init; } = 118;

    /// <summary>Part levels at which a milestone is due, the same for all parts.</summary>
    public IReadOnlyList<int> MilestoneLevels { get; init; } = [10, 25, 45, 70, 95, 120, 150, 200, 400, 1000];

    /// <summary>A milestone costs this many times the level at which it is due.</summary>
    public double MilestonePrice { get; init; } = 10;

    public IReadOnlyList<Part> Parts { get; init; } = Part.All;

    public double Strength(int stage, int opponent) =>
        FirstStrength * Rise(stage, opponent) * (opponent == OpponentsInStage ? double.Lerp(Boss.Strength, LateBoss.Strength, Lateness(stage)) : 1);

    public double Reward(int stage, int opponent) =>
        Whole(FirstReward * Rise(stage, opponent) * (opponent == OpponentsInStage ? BossReward : 1));

    public double TimeLimit(int stage) =>
        Math.Round(double.Lerp(Boss.Seconds, LateBoss.Seconds, Lateness(stage)), 1);

    /// <summary>Price of one level of a part, the first level being 1.</summary>
    public double LevelPrice(int part, int level) =>
        Whole(FirstPrice * Parts[part].Price * Steps(part, EarlyPriceStep, LatePriceStep) * Math.Pow(Parts[part].Growth, level - 1));

    /// <summary>What a part gives for each of its levels.</summary>
    public double LevelPower(int part) =>
        FirstPower * Parts[part].Power * Steps(part, EarlyPowerStep, LatePowerStep);

    /// <summary>Nobody likes to count cents: cash is paid and asked in whole coins.</summary>
    private static double Whole(double cash) => cash < 1000 ? Math.Round(cash) : cash;

    /// <summary>How much a stage's boss is one of the late ones, from 0 to 1.</summary>
    private double Lateness(int stage) => Math.Clamp((stage - Bosses.LastEarly) / (double)(Bosses.FirstLate - Bosses.LastEarly), 0, 1);

    private double Rise(int stage, int opponent)
    {
        double rise = 1 + (OpponentStep * (opponent - 1));
        int passed = 1;
        foreach ((int last, double growth) in Slopes)
        {
            int end = Math.Clamp(stage, passed, last);
            rise *= Math.Pow(growth, end - passed);
            passed = end;
        }
        return rise;
    }

    private double Steps(int part, double early, double late) =>
        Math.Pow(early, Math.Min(part, LastEarlyPart)) * Math.Pow(late, Math.Max(part - LastEarlyPart, 0));
}
