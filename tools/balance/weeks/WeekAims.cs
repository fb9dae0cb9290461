using System;
using System.Collections.Generic;
using System.Linq;

namespace Balance;

/// <summary>What the weeks after the first run should be like.</summary>
public static class WeekAims
{
    /// <summary>Minutes from an ascend to the best stage, from the second week on.</summary>
    private const double ShortestWayBack = 8;
    private const double LongestWayBack = 15;

    /// <summary>In a visit of a quarter of an hour.</summary>
    private const int MostAscends = 2;

    private const int FewestCarsInStage = 6;

    /// <summary>The weeks before which nobody should have all there is.</summary>
    private const int AllCars = 10;
    private const int AllCrew = 8;
    private const int AllCards = 8;

    /// <summary>One line for each that was missed.</summary>
    public static IEnumerable<string> Missed(Lifestyle life, IReadOnlyList<Week> weeks)
    {
        foreach (Week week in weeks)
        {
            if (week.NewStages == 0)
                yield return $"week {week.Number}: no new best stage";
            if (week.News == "")
                yield return $"week {week.Number}: no new car, crew member, set, garage level or division";
            if (week.After.CarsInStage < FewestCarsInStage)
                yield return $"week {week.Number}: {week.After.CarsInStage} cars in a stage, not {FewestCarsInStage}";
        }
        if (!life.IsMeasure)
            yield break;
        foreach (Week week in weeks.Skip(1))
        {
            if (week.MinutesBack is < ShortestWayBack or > LongestWayBack)
                yield return $"week {week.Number}: way back {week.MinutesBack:0.0} min, not {ShortestWayBack} to {LongestWayBack}";
            if (week.MostAscendsInAVisit > MostAscends)
                yield return $"week {week.Number}: {week.MostAscendsInAVisit} ascends in a visit, not up to {MostAscends}";
        }
        for (int i = 4; i < weeks.Count; i++)
        {
            if (Enumerable.Range(i - 2, 3).All(n => weeks[n].MinutesBack > weeks[n - 1].MinutesBack))
                yield return $"week {weeks[i].Number}: the way back has grown for three weeks";
        }
        foreach (string line in TooEarly("cars", AllCars, static has => has.Cars, Belongings.Most.Cars)
            .Concat(TooEarly("crew", AllCrew, static has => has.Crew, Belongings.Most.Crew))
            .Concat(TooEarly("cards", AllCards, static has => has.Cards, Belongings.Most.Cards)))
            yield return line;

        IEnumerable<string> TooEarly(string what, int earliest, Func<Belongings, int> count, int most) => weeks
            .Where(week => week.Number < earliest && count(week.After) >= most).Take(1)
            .Select(week => $"week {week.Number}: all {what} there, not before week {earliest}");
    }
}
