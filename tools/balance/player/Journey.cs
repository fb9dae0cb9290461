using System;
using System.Collections.Generic;

namespace Balance;

/// <summary>What a player met and when, in minutes of game time.</summary>
public sealed class Journey
{
    private const double OpeningMinutes = 10;

    private double lastSightOfPurchase;

    public double Minutes { get; private set; }

    public double FirstOvertake { get; private set; } = double.NaN;

    public double FirstPurchase { get; private set; } = double.NaN;

    /// <summary>In the first ten minutes: the longest time in which nothing could be bought.</summary>
    public double LongestDrySpell { get; private set; }

    /// <summary>When each stage was reached.</summary>
    public SortedDictionary<int, double> Stages { get; } = new() { [1] = 0 };

    /// <summary>When each part got its first level.</summary>
    public SortedDictionary<BasicUpgradeType, double> Parts { get; } = [];

    public int LostFights { get; private set; }

    public int FirstLostStage { get; private set; }

    public double FirstLoss { get; private set; } = double.NaN;

    /// <summary>The longest time between two new stages.</summary>
    public double LongestStage { get; private set; }

    public int Stage { get; private set; } = 1;

    public double Reached(int stage) => Stages.TryGetValue(stage, out double minute) ? minute : double.NaN;

    /// <summary>Takes note of one moment.</summary>
    public void Note(double seconds, int opponent, int stage, bool fightLost)
    {
        Minutes = seconds / 60;
        if (opponent > 1 && double.IsNaN(FirstOvertake))
            FirstOvertake = Minutes;
        if (stage > Stage)
        {
            LongestStage = Math.Max(LongestStage, Minutes - Stages[Stage]);
            Stages[stage] = Minutes;
            Stage = stage;
        }
        if (!fightLost)
            return;
        if (LostFights++ == 0)
        {
            FirstLoss = Minutes;
            FirstLostStage = stage;
        }
    }

    /// <summary>Takes note of what the garage shows.</summary>
    public void NoteGarage(bool somethingToBuy)
    {
        if (Minutes < OpeningMinutes)
            LongestDrySpell = Math.Max(LongestDrySpell, Minutes - lastSightOfPurchase);
        if (somethingToBuy)
        {
            lastSightOfPurchase = Minutes;
            if (double.IsNaN(FirstPurchase))
                FirstPurchase = Minutes;
        }
        foreach (var part in Enum.GetValues<BasicUpgradeType>())
        {
            if (BasicUpgradeParametersManager.GetUpgradeLv(part) > 0)
                Parts.TryAdd(part, Minutes);
        }
    }
}
