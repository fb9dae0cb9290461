using System.Collections.Generic;
using System.Linq;

namespace Balance;

/// <summary>One week of a player's visits to the game.</summary>
/// <param name="Number">The number of the week; the first is 1.</param>
public sealed record Week(int Number, IReadOnlyList<Visit> Visits)
{
    public Belongings Before => Visits[0].Before;

    public Belongings After => Visits[^1].After;

    public int NewStages => After.BestStage - Before.BestStage;

    public int Ascends => After.Ascends - Before.Ascends;

    /// <summary>How many runs got beyond the best stage of all runs before.</summary>
    public int Records => Visits.Sum(static visit => visit.Records);

    /// <summary>Days on which the best stage stayed where it was.</summary>
    public IEnumerable<int> DaysWithoutRecord =>
        from visit in Visits group visit by visit.Day into day where day.Last().After.BestStage == day.First().Before.BestStage select day.Key;

    public int MostAscendsInAVisit => Visits.Max(static visit => visit.Ascends);

    /// <summary>The times of all runs that got back to the best stage, the shortest first.</summary>
    public IReadOnlyList<WayBack> WaysBack { get; } = [.. Visits.SelectMany(static visit => visit.WaysBack).OrderBy(static way => way.Minutes)];

    /// <summary>The median of <see cref="WaysBack"/>.</summary>
    public WayBack? WayBack => WaysBack.Count == 0 ? null : WaysBack[WaysBack.Count / 2];

    public double MinutesBack => WayBack?.Minutes ?? double.PositiveInfinity;

    /// <summary>The new things that players would tell their friends about, such as "car, 2 crew".</summary>
    public string News
    {
        get
        {
            List<string> news = [];
            Add("car", After.Cars - Before.Cars);
            Add("crew", After.Crew - Before.Crew);
            Add("set", After.Sets - Before.Sets);
            Add("garage", After.Garage - Before.Garage);
            Add("division", After.Divisions - Before.Divisions);
            return string.Join(", ", news);

            void Add(string what, int count)
            {
                if (count > 0)
                    news.Add(count == 1 ? what : $"{count} {what}");
            }
        }
    }

    public static IEnumerable<Week> Of(IEnumerable<Visit> visits)
    {
        List<Visit> week = [];
        int number = 1;
        foreach (Visit visit in visits)
        {
            if ((visit.Day - 1) / Weeks.DaysInWeek >= number)
            {
                yield return new Week(number++, week);
                week = [];
            }
            week.Add(visit);
        }
        yield return new Week(number, week);
    }
}
