using System;
using System.Collections.Generic;

namespace Balance;

/// <summary>The events of a simulated player's game and when they came, in minutes of game time.</summary>
public sealed class Journey
{
    private const double OpeningMinutes = 10;

    private double lastSightOfPurchase;
    private int present = 1;
    private double stageSince;
    private int goal;
    private int record = int.MaxValue;
    private double waited;

    public double Minutes { get; private set; }

    public double FirstOvertake { get; private set; } = double.NaN;

    public double FirstPurchase { get; private set; } = double.NaN;

    /// <summary>In the first ten minutes: the longest time in which nothing could be bought.</summary>
    public double LongestDrySpell { get; private set; }

    /// <summary>When each stage was reached in the first run.</summary>
    public SortedDictionary<int, double> Stages { get; } = new() { [1] = 0 };

    /// <summary>When each part got its first level.</summary>
    public SortedDictionary<BasicUpgradeType, double> Parts { get; } = [];

    public int LostFights { get; private set; }

    public int FirstLostStage { get; private set; }

    public double FirstLoss { get; private set; } = double.NaN;

    /// <summary>The longest time between two new stages of the first run.</summary>
    public double LongestStage { get; private set; }

    public int Stage { get; private set; } = 1;

    /// <summary>The minutes at which the player ascended.</summary>
    public List<double> Ascends { get; } = [];

    /// <summary>For each run that got back to the best stage of all runs before: how long that took.</summary>
    public List<WayBack> WaysBack { get; } = [];

    /// <summary>How many later runs got beyond the best stage of all runs before.</summary>
    public int Records { get; private set; }

    /// <summary>The results of the cups that have ended, by their names.</summary>
    public OrderedDictionary<string, CupResult> Cups { get; } = [];

    /// <summary>Minutes from the first ascend to each stage of the second run.</summary>
    public SortedDictionary<int, double> SecondRun { get; } = [];

    public double Reached(int stage) => Stages.TryGetValue(stage, out double minute) ? minute : double.NaN;

    /// <summary>The stage of the present run.</summary>
    public int StageNow => present;

    /// <summary>The highest stage of all runs.</summary>
    public int BestStage { get; private set; } = 1;

    /// <summary>How long the player has been in the present stage.</summary>
    public double MinutesInStage => Minutes - stageSince;

    /// <summary>How many minutes the second run took to reach a stage.</summary>
    public double ReachedAgain(int stage) => SecondRun.TryGetValue(stage, out double minutes) ? minutes : double.NaN;

    /// <summary>Takes note of an ascend: from now on stages count for the next run.</summary>
    public void NoteAscend()
    {
        Ascends.Add(Minutes);
        goal = record = BestStage;
        waited = 0;
    }

    /// <summary>Takes note of the player's progress at one moment.</summary>
    /// <param name="isWaiting">True if a stronger player would need just as long for the opponent in front.</param>
    public void Note(double seconds, int opponent, int stage, bool fightLost, bool isWaiting)
    {
        if (isWaiting)
            waited += (seconds / 60) - Minutes;
        Minutes = seconds / 60;
        if (goal > 0 && stage >= goal)
        {
            WaysBack.Add(new WayBack(Minutes - Ascends[^1], waited));
            goal = 0;
        }
        if (stage > record)
        {
            Records++;
            record = int.MaxValue;
        }
        BestStage = Math.Max(BestStage, stage);
        if (stage != present)
        {
            present = stage;
            stageSince = Minutes;
        }
        if (Ascends.Count > 0)
        {
            if (Ascends.Count == 1)
                SecondRun.TryAdd(stage, Minutes - Ascends[0]);
            return;
        }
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

    /// <summary>Takes note of whether any upgrade can be bought, and of the parts that the player has.</summary>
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
