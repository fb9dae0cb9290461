using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;

namespace Balance;

/// <summary>Prints how four weeks went, a line every few days, and what would have bored the player.</summary>
public static class WeeksReport
{
    public const int Days = 28;

    private static readonly int[] shown = [1, 3, 7, 14, 21, 28];

    public static string Head =>
        $"{"plays",-24}{"day",4}{"ascends",9}{"best stage",12}{"cars",6}{"crew",6}{"cards",7}{"sets",6}{"garage",8}{"strength",10}{"diamonds",14}";

    public static void Print(TextWriter output, Lifestyle life, IEnumerable<Visit> visits)
    {
        List<Visit> all = [];
        foreach (Visit visit in visits)
        {
            all.Add(visit);
            if (shown.Contains(visit.Day) && all.Count % life.Hours.Count == 0)
                Line(output, life, visit);
        }
        int quiet = all.Count(static visit => visit.IsQuiet);
        output.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"  stage 51 at minute {all[^1].Journey.Reached(51):0}, again after {all[^1].Journey.ReachedAgain(51):0}; {quiet} of {all.Count} visits without anything new, {MostQuiet(all)} in a row"));
        output.WriteLine("  a new car or crew member every " + string.Join(", ", Enumerable.Range(0, 4).Select(week => Pace(all, week))) + " days in weeks 1 to 4; longest wait " + LongestWait(all) + " days");
        output.WriteLine("  " + string.Join(", ", Enumerable.Range(0, 4).Select(week => StagesOf(all, week))) + " stages never seen before in weeks 1 to 4");
        Visit leap = all.MaxBy(static visit => visit.After.Strength / visit.Before.Strength)!;
        output.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"  the greatest leap of strength for good in one visit: x{leap.After.Strength / leap.Before.Strength:0.0} on day {leap.Day}"));
        output.WriteLine("  diamonds a day from " + string.Join(", ", all[^1].Purse.Sources.Select(static source => $"{source.Key} {source.Value / Days:0}")));
    }

    private static void Line(TextWriter output, Lifestyle life, Visit visit)
    {
        Belongings has = visit.After;
        output.WriteLine($"{life.Name,-24}{visit.Day,4}{has.Ascends,9}{has.BestStage,12}{has.Cars,6}{has.Crew,6}{has.Cards,7}{has.SetLevels,6}{has.Garage,8}{"x" + has.Strength.ToString("0.0", CultureInfo.InvariantCulture),10}{$"{visit.Earned:0} / {visit.Spent:0}",14}");
        output.Flush();
    }

    private static int MostQuiet(List<Visit> visits)
    {
        int most = 0;
        int now = 0;
        foreach (Visit visit in visits)
        {
            now = visit.IsQuiet ? now + 1 : 0;
            most = Math.Max(most, now);
        }
        return most;
    }

    private static IEnumerable<Visit> Week(List<Visit> visits, int week) => visits.Where(visit => (visit.Day - 1) / 7 == week);

    private static string Pace(List<Visit> visits, int week)
    {
        int won = Week(visits, week).Sum(static visit => visit.After.Great - visit.Before.Great);
        return won == 0 ? "-" : (7.0 / won).ToString("0.0", CultureInfo.InvariantCulture);
    }

    private static int StagesOf(List<Visit> visits, int week) => Week(visits, week).Sum(static visit => visit.After.BestStage - visit.Before.BestStage);

    private static int LongestWait(List<Visit> visits)
    {
        int longest = 0;
        int last = 1;
        foreach (Visit visit in visits)
        {
            if (visit.After.Great > visit.Before.Great)
                last = visit.Day;
            longest = Math.Max(longest, visit.Day - last);
        }
        return longest;
    }
}
