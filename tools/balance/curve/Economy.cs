using System;
using System.Collections.Generic;

namespace Balance;

/// <summary>The numbers from which stages, part levels and milestones are made: tune here, then write the files anew.</summary>
public sealed record Economy
{
    public const int OpponentsInStage = 20;

    /// <summary>There are more stages than any player reaches. The last one repeats for ever.</summary>
    public int Stages { get; init; } = 700;

    public double FirstStrength { get; init; } = 7.5;

    public double FirstReward { get; init; } = 40;

    /// <summary>Strength and reward grow by the factor Growth from stage to stage, up to LastStage.</summary>
    /// <remarks>
    /// For fine tuning, use the first slope: +0.01 growth puts stage 51 some 4 minutes later. The third slope is gentle, as a reward for players
    /// who have learnt to ascend. After the fourth, players have all parts, so only a small growth still lets them reach new stages. If a slope
    /// is too flat, one lucky run sets a record that the next ten runs don't reach.
    /// </remarks>
    public IReadOnlyList<(int LastStage, double Growth)> Slopes { get; init; } =
        [(70, 1.44), (100, 1.3), (250, 1.19), (350, 1.33), (440, 1.11), (480, 1.17), (int.MaxValue, 1.1)];

    /// <summary>The share of the first opponent's strength and reward that each further opponent of a stage adds.</summary>
    public double OpponentStep { get; init; } = 0.02;

    /// <summary>A boss of the first run: how many times as strong as a normal opponent, and the time to beat it.</summary>
    public (double Strength, double Seconds) Boss { get; init; } = (8, 30);

    /// <summary>A boss of later runs. The short time limit lets a run end soon, instead of getting slower and slower.</summary>
    public (double Strength, double Seconds) LateBoss { get; init; } = (6, 6);

    /// <summary>The last stage with a <see cref="Boss"/>, and the first with a <see cref="LateBoss"/>. Stages between these have a blend.</summary>
    public (int LastEarly, int FirstLate) Bosses { get; init; } = (55, 90);

    public double BossReward { get; init; } = 3;

    /// <summary>The cap of every part's level, and so the level of the last milestone.</summary>
    public int PartLevels { get; init; } = 1000;

    /// <summary>Price of the first part's first level.</summary>
    public double FirstPrice { get; init; } = 50;

    /// <summary>The power that each level of the first part gives.</summary>
    public double FirstPower { get; init; } = 0.25;

    /// <summary>
    /// The index of the last part that is bought in the first run. Up to this part, prices lie close together, so that bad purchases delay the
    /// player only by minutes.
    /// </summary>
    public int LastEarlyPart { get; init; } = 12;

    public double EarlyPriceStep { get; init; } = 5;

    /// <summary>Has a strong effect: -0.1 puts stage 51 some 20 minutes later.</summary>
    public double EarlyPowerStep { get; init; } = 3.23;

    /// <summary>Change it only together with <see cref="LatePowerStep"/>, which is about this factor^0.8.</summary>
    public double LatePriceStep { get; init; } = 400;

    public double LatePowerStep { get; init; } = 118;

    /// <summary>Part levels at which a milestone is due, the same for all parts.</summary>
    public IReadOnlyList<int> MilestoneLevels { get; init; } = [10, 25, 45, 70, 95, 120, 150, 200, 400, 1000];

    /// <summary>A milestone costs this many times the price of the level at which it is due.</summary>
    public double MilestonePrice { get; init; } = 10;

    public IReadOnlyList<Part> Parts { get; init; } = Part.All;

    public double Strength(int stage, int opponent) =>
        FirstStrength * Rise(stage, opponent) * (opponent == OpponentsInStage ? double.Lerp(Boss.Strength, LateBoss.Strength, Lateness(stage)) : 1);

    public double Reward(int stage, int opponent) =>
        Whole(FirstReward * Rise(stage, opponent) * (opponent == OpponentsInStage ? BossReward : 1));

    public double TimeLimit(int stage) =>
        Math.Round(double.Lerp(Boss.Seconds, LateBoss.Seconds, Lateness(stage)), 1);

    /// <summary>Price of one level of a part. Levels count from 1.</summary>
    public double LevelPrice(int part, int level) =>
        Whole(FirstPrice * Parts[part].Price * Steps(part, EarlyPriceStep, LatePriceStep) * Math.Pow(Parts[part].Growth, level - 1));

    /// <summary>The power that each level of a part gives.</summary>
    public double LevelPower(int part) =>
        FirstPower * Parts[part].Power * Steps(part, EarlyPowerStep, LatePowerStep);

    /// <summary>Rounds small prices and rewards to whole coins, which are easier to read.</summary>
    private static double Whole(double cash) => cash < 1000 ? Math.Round(cash) : cash;

    /// <summary>The share of the late kind in a stage's boss: 0 for the first kind, 1 for the late one.</summary>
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
