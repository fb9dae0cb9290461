using System;
using System.Collections.Generic;

namespace Balance;

/// <summary>A figure to measure in a new player's first hours, and the range in which it should be.</summary>
public sealed record Aim(string Moment, double From, double To, string Unit, Func<Journey, double> Measure)
{
    /// <summary>The aims for an active player.</summary>
    public static IReadOnlyList<Aim> Active { get; } =
    [
        new("first overtake", 0, 8, "s", j => j.FirstOvertake * 60),
        new("first upgrade affordable", 0, 20, "s", j => j.FirstPurchase * 60),
        new("longest time with nothing to buy, first 10 min", 0, 30, "s", j => j.LongestDrySpell * 60),
        new("stage 10", 4, 6, "min", j => j.Reached(10)),
        new("first lost boss", 25, 40, "min", j => j.FirstLoss),
        new("first lost boss, its stage", 35, 45, "", j => j.FirstLostStage),
        new("stage 51, where ascend opens", 60, 80, "min", j => j.Reached(51)),
        new("stage 51 again, as a share of the first time", 0.25, 0.5, "", j => j.ReachedAgain(51) / j.Reached(51)),
    ];

    public bool Holds(double value) => value >= From && value <= To;
}
