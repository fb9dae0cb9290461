using System;
using System.Collections.Generic;
using System.Linq;

namespace Balance;

/// <summary>What a player's weeks should be like.</summary>
public static class WeekAims
{
    /// <summary>Limits for the median time, in minutes, from an ascend until the player is back at their best stage.</summary>
    private const double ShortestWayBack = 8;
    // A smaller maximum could be exceeded just by bad luck.
    private const double LongestWayBack = 18;

    /// <summary>The most ascends in a visit of a quarter of an hour.</summary>
    private const int MostAscends = 2;

    private const int FewestCarsInStage = 6;

    /// <summary>
    /// From this best stage on, players get stronger slowly, and it is luck which weeks bring a new one. But there must be one in two weeks.
    /// </summary>
    private const int FirstSlowStage = 460;

    /// <summary>The best stage after some weeks. Players come close together there, so a wrong price or chance in a table shows at once.</summary>
    private static readonly (int Week, int Least, int Most)[] bestStages = [(4, 290, 385), (8, 405, 475)];

    /// <summary>
    /// Up to this week, nearly every day must bring a new best stage. It is luck on which days there is none, so only their number counts.
    /// </summary>
    private const int LastDailyWeek = 4;
    private const int MostDaysWithoutRecord = 4;

    /// <summary>
    /// These weeks decide whether most players stay. Each must bring at least <see cref="FewestNewStages"/>. Of all runs in these weeks, at
    /// least the share <see cref="FewestRecords"/> must reach a new best stage.
    /// </summary>
    private const int FirstLongWeek = 3;
    private const int LastLongWeek = 8;
    private const int FewestNewStages = 5;
    private const double FewestRecords = 0.3;

    /// <summary>The first weeks in which a player may have all cars, all crew members and all cards.</summary>
    private const int AllCars = 10;
    private const int AllCrew = 7;
    private const int AllCards = 7;

    /// <summary>The first week in which a player may have all levels of the mythic cards.</summary>
    private const int AllMythic = 6;

    /// <summary>One line for each missed aim: what it is about, a colon, and what was found.</summary>
    public static IEnumerable<string> Missed(Lifestyle life, IReadOnlyList<Week> weeks)
    {
        foreach (Week week in weeks)
        {
            if (!IsSlow(week) && week.NewStages == 0)
                yield return $"week {week.Number}, best stage: none new";
            if (week.News == "")
                yield return $"week {week.Number}, news: no car, crew member, set, garage level or division";
            if (week.After.CarsInStage < FewestCarsInStage)
                yield return $"week {week.Number}, cars in a stage: {week.After.CarsInStage}, not {FewestCarsInStage}";
        }
        Week[] slow = [.. weeks.Where(IsSlow)];
        int late = slow.Sum(static week => week.NewStages);
        if (late < slow.Length / 2)
            yield return $"weeks from stage {FirstSlowStage} on, new stages: {late} in {slow.Length} weeks";
        if (!life.IsMeasure)
            yield break;
        foreach ((int number, int least, int most) in bestStages)
        {
            if (weeks.Count >= number && weeks[number - 1].After.BestStage is var best && (best < least || best > most))
                yield return $"week {number}, best stage: {best}, not {least} to {most}";
        }
        foreach (Week week in weeks.Skip(1))
        {
            if (!IsSlow(week) && week.MinutesBack is < ShortestWayBack or > LongestWayBack)
                yield return $"week {week.Number}, way back: {week.MinutesBack:0.0} min, not {ShortestWayBack} to {LongestWayBack}";
            if (week.MostAscendsInAVisit > MostAscends)
                yield return $"week {week.Number}, ascends in a visit: {week.MostAscendsInAVisit}, not up to {MostAscends}";
        }
        int[] empty = [.. weeks.Take(LastDailyWeek).SelectMany(static week => week.DaysWithoutRecord)];
        if (empty.Length > MostDaysWithoutRecord)
            yield return $"days without a new best stage in the first weeks: {empty.Length} ({string.Join(", ", empty)}), not up to {MostDaysWithoutRecord}";
        Week[] middle = [.. weeks.Where(static week => week.Number is >= FirstLongWeek and <= LastLongWeek)];
        foreach (Week week in middle.Where(static week => week.NewStages < FewestNewStages))
            yield return $"week {week.Number}, new stages: {week.NewStages}, not {FewestNewStages}";
        double records = middle.Sum(static week => week.Records) / (double)middle.Sum(static week => week.Ascends);
        if (records < FewestRecords)
            yield return $"weeks {FirstLongWeek} to {LastLongWeek}, runs with a new best stage: {records:0%}, not {FewestRecords:0%}";
        foreach (string line in TooEarly("all cars", AllCars, static has => has.Cars, Belongings.Most.Cars)
            .Concat(TooEarly("all crew", AllCrew, static has => has.Crew, Belongings.Most.Crew))
            .Concat(TooEarly("all cards", AllCards, static has => has.Cards, Belongings.Most.Cards))
            .Concat(TooEarly("all levels of mythic cards", AllMythic, static has => has.Mythic, Belongings.Most.Mythic)))
            yield return line;

        static bool IsSlow(Week week) => week.Before.BestStage >= FirstSlowStage;

        IEnumerable<string> TooEarly(string what, int earliest, Func<Belongings, int> count, int most) => weeks
            .Where(week => week.Number < earliest && count(week.After) >= most).Take(1)
            .Select(week => $"{what}: in week {week.Number}, not before week {earliest}");
    }
}
