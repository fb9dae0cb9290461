/*
 * Turns a sequence of visits into a text report and tells whether the aims were met. Print groups
 * the visits with Week.Of, writes each week through Line, then derives the summary from the
 * collected weeks and lets WeekAims judge them. Visits from one call of Weeks.Play share a Journey
 * and a Purse, so the last visit leads to the totals.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;

namespace Balance;

/// <summary>Prints one line for each week of a player, then a summary, and the aims that were missed.</summary>
public static class WeeksReport
{
    /// <summary>Begins the line of each missed aim. <see cref="Program"/> looks for it.</summary>
    public const string Missed = "  MISSED ";

    /// <returns>Whether all aims held.</returns>
    public static bool Print(TextWriter output, Lifestyle life, int seed, IEnumerable<Visit> visits)
    {
        // Line repeats these column widths, so change both together to keep the headings above
        // their values.
        output.WriteLine($"{life.Name + ", seed " + seed,-27}{"ascends",9}{"best stage",14}{"new bests",13}{"way back, waited",18}{"in a stage",12}{"cars",6}{"crew",6}{"cards",7}{"mythic",8}{"garage",8}{"strength",10}{"diamonds",15}  new");
        List<Week> weeks = [];
        // Weeks.Play is lazy: with its visits, this loop makes the game run, and a week is printed
        // as soon as it is played. The list keeps the weeks, since a second enumeration would play
        // them again.
        foreach (Week week in Week.Of(visits))
        {
            weeks.Add(week);
            Line(output, week);
        }
        List<Visit> all = [.. weeks.SelectMany(static week => week.Visits)];
        int quiet = all.Count(static visit => visit.IsQuiet);
        output.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"  stage 51 at minute {all[^1].Journey.Reached(51):0}, again after {all[^1].Journey.ReachedAgain(51):0}; {quiet} of {all.Count} visits without anything new, {Longest(all, static visit => visit.IsQuiet)} in a row"));
        output.WriteLine($"  longest wait for a new car or crew member: {LongestWait(all)} days");
        Visit leap = all.MaxBy(static visit => visit.After.Strength / visit.Before.Strength)!;
        output.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"  the greatest leap of strength for good in one visit: x{leap.After.Strength / leap.Before.Strength:0.0} on day {leap.Day}"));
        // Days count from 1, so the last visit's day is the divisor: 700 diamonds by day 14 print
        // as 50.
        output.WriteLine("  diamonds a day from " + string.Join(", ", all[^1].Purse.Sources.Select(source => $"{source.Key} {source.Value / all[^1].Day:0}")));
        foreach (IGrouping<string, CupResult> cups in all[^1].Journey.Cups.Values.GroupBy(static cup => cup.Goal))
        {
            string places = string.Join(", ", cups.Select(static cup => $"{cup.Place} ({CupRow.ScoreText(cup.Score, cup.Goal)})"));
            output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  places (and scores) in cups for {cups.Key}: {places}; on average {cups.Average(static cup => cup.Place):0.0}"));
        }
        List<string> missed = [.. WeekAims.Missed(life, weeks)];
        foreach (string line in missed)
            output.WriteLine(Missed + line);
        output.Flush();
        return missed.Count == 0;
    }

    private static void Line(TextWriter output, Week week)
    {
        Belongings has = week.After;
        Visit last = week.Visits[^1];
        WayBack? way = week.WayBack;
        string back = way == null ? "-" : $"{way.Value.Minutes:0.0}, {way.Value.Waited:0.0}";
        // Ascends and diamonds are running totals, but the stages after the plus sign and the new
        // bests belong to this week alone.
        output.WriteLine($"{"week " + week.Number,-27}{has.Ascends,9}{$"{has.BestStage} +{week.NewStages}",14}{$"{week.Records} of {week.Ascends}",13}{back,18}{has.CarsInStage,12}{has.Cars,6}{has.Crew,6}{has.Cards,7}{has.Mythic,8}{has.Garage,8}{$"x{has.Strength:0.0}",10}{$"{last.Earned:0} / {last.Spent:0}",15}  {week.News}");
        output.Flush();
    }

    private static int Longest(List<Visit> visits, Predicate<Visit> holds)
    {
        int most = 0;
        int now = 0;
        foreach (Visit visit in visits)
        {
            // A visit that doesn't fit ends the row: quiet, quiet, new, quiet counts 1, 2, 0, 1
            // and gives 2.
            now = holds(visit) ? now + 1 : 0;
            most = Math.Max(most, now);
        }
        return most;
    }

    private static int LongestWait(List<Visit> visits)
    {
        int longest = 0;
        int last = 1;
        foreach (Visit visit in visits)
        {
            if (visit.After.Great > visit.Before.Great)
                last = visit.Day;
            // A wait that hasn't ended by the last visit counts too. With one visit on each of ten
            // days and news on days 3 and 8, the result is 7 - 3 = 4.
            longest = Math.Max(longest, visit.Day - last);
        }
        return longest;
    }
}
