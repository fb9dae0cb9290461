/*
 * Maps the command line to one kind of run and returns an exit code from it. The short measurement
 * plays its players one after another in this process and lets Report judge them. The measurement
 * over weeks starts this program again for each lifestyle and seed, then reads the missed aims
 * from the text that these processes print. So the arguments and exit codes of Live, and the lines
 * that WeeksReport prints, must stay in step with LiveAll. Write is different: it makes the data
 * files anew and compares the stages from before and after.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Engine;

namespace Balance;

/// <summary>Writes the economy's data files from the numbers in Economy.cs and Part.cs, or measures the progress of simulated players.</summary>
internal static class Program
{
    /// <summary>
    /// Report takes the element at half the count as the median: of 6 sorted values the fourth, and
    /// of the 2 idle ones the larger.
    /// </summary>
    private const int ActivePlayers = 6;
    private const int IdlePlayers = 2;
    private const double PatienceMinutes = 600;
    /// <summary>
    /// Report and the aims look up the minute of this same stage, so change the number in all of
    /// them together.
    /// </summary>
    private const int LastStage = 51;

    private static int Main(string[] arguments)
    {
        // Report formats its figures with the current culture, so this keeps the decimal point the
        // same on every machine.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        // The terminal may still have the variables of its last game. The simulated players must not join its server, nor have faster tournaments.
        Environment.SetEnvironmentVariable("PASSING_LANE_SERVER", null);
        // Processes started by LiveAll inherit this environment, so the variables are gone for
        // them as well.
        Environment.SetEnvironmentVariable("PASSING_LANE_HURRY", null);
        switch (arguments)
        {
            case []:
                return Measure(Headless.FrameSeconds);
            case ["quick"]:
                return Measure(Lifestyle.LongFrame);
            case ["long", var hours]:
                return PlayOn(double.Parse(hours, CultureInfo.InvariantCulture));
            case ["weeks"]:
                return LiveAll(weeks: 12, seeds: 3);
            case ["weeks", var weeks, var seeds]:
                return LiveAll(Number(weeks), Number(seeds));
            // LiveAll starts its processes with these arguments. The life is an index into
            // Lifestyle.All, from 0.
            case ["life", var life, var seed, var weeks]:
                return Live(Lifestyle.All[Number(life)], Number(seed), Number(weeks));
            case ["save", var days, var folder]:
                return Save(Number(days), folder);
            case ["write"]:
                return Write();
            // An unknown word or a wrong number of arguments ends here. LiveAll takes the code 2
            // for a broken run, since only 0 and 1 are results.
            default:
                Console.Error.WriteLine("balance         plays a new player's first hours and compares them with the aims");
                Console.Error.WriteLine("balance quick   does the same in fewer and longer frames: faster, but less exact");
                Console.Error.WriteLine("balance long 10 plays 10 hours as one player who ascends again and again");
                Console.Error.WriteLine("balance weeks   plays twelve weeks with three lifestyles, and three players for each");
                Console.Error.WriteLine("balance weeks 4 1    plays four weeks, with one player for each lifestyle");
                Console.Error.WriteLine("balance life 1 3 4   plays only one of them: the second lifestyle (from 0), the third player (from 1), four weeks");
                Console.Error.WriteLine("balance save 28 FOLDER   writes the saved game of a player who has played for 28 days, until yesterday");
                Console.Error.WriteLine("balance write   makes the economy's data files anew from Economy.cs and Part.cs, and lists every opponent that got harder");
                return 2;
        }
    }

    private static int Measure(double frameSeconds)
    {
        Log.Echo = false;
        // The active players need one ascend, because an aim compares their second way to stage 51
        // with the first. Idle players are compared only on the first way.
        var active = Play(Habits.Active with { FrameSeconds = frameSeconds }, ActivePlayers, ascends: 1);
        var idle = Play(Habits.Idle with { FrameSeconds = frameSeconds }, IdlePlayers, ascends: 0);
        var report = new Report(Console.Out);
        // Aims must run before AllHold is read: the property starts as true and turns false with
        // the first missed aim.
        report.Aims(active, idle);
        report.Diary("Active", active[0]);
        report.Diary("Idle", idle[0]);
        return report.AllHold ? 0 : 1;
    }

    /// <summary>Simulates one player and prints the progress after each hour, to see whether later runs still reach new stages.</summary>
    private static int PlayOn(double hours)
    {
        Log.Echo = false;
        Console.WriteLine("hours  ascends  best stage  crew  cards");
        // Only the hours end this run, as the number of ascends has no practical limit.
        Playthrough.Play(Habits.Active, seed: 1, hours * 60, ascends: int.MaxValue, everyHour: journey => Console.WriteLine(
            $"{journey.Minutes / 60,5:0}{journey.Ascends.Count,9}{journey.BestStage,12}{AscendManager.GetOwnedAscendsCount(),6}{CardManager.Instance.GetAllCardsCount(),7}"));
        // The exit code is the count of logged errors, so 0 means that none were logged.
        return Log.Errors;
    }

    /// <summary>Simulates each player in a separate process, since a process has only one game.</summary>
    private static int LiveAll(int weeks, int seeds)
    {
        // Several threads add to this at once. Each line about a missed aim adds one entry, and
        // the entries are counted at the end. With 3 seeds, seeds / 2 is 1, so two entries are
        // needed to report an aim; with 1 seed, a single one is enough.
        var missed = new ConcurrentBag<string>();
        var lives = from life in Enumerable.Range(0, Lifestyle.All.Count) from seed in Enumerable.Range(1, seeds) select (life, seed);
        Parallel.ForEach(lives, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, one =>
        {
            using Process player = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "balance"), $"life {one.life} {one.seed} {weeks}") { RedirectStandardOutput = true })!;
            // Read to the end before waiting: a process whose output pipe is full would block, and
            // never exit.
            string report = player.StandardOutput.ReadToEnd();
            player.WaitForExit();
            // Printed in one call, so that the reports of players who run at the same time don't
            // mix line by line.
            Console.WriteLine(report);
            if (player.ExitCode is not (0 or 1))
                throw new InvalidOperationException($"Life {one.life} {one.seed} broke off.");
            // Cuts off the marker at the start and everything from the last colon on. What
            // remains, with the lifestyle's name before it, must be equal for all seeds, or the
            // grouping below can't count them together.
            foreach (string line in report.Split('\n').Where(static line => line.StartsWith(WeeksReport.Missed, StringComparison.Ordinal)))
                missed.Add($"{Lifestyle.All[one.life].Name}, {line[WeeksReport.Missed.Length..line.LastIndexOf(':')]}");
        });
        // Single players can have bad luck. So report an aim only if most players missed it.
        string[] byMost = [.. from aim in missed group aim by aim into players where players.Count() > seeds / 2 orderby players.Key select players.Key];
        Console.WriteLine(byMost.Length == 0 ? "All aims hold for most players." : "MISSED by most players:");
        foreach (string aim in byMost)
            Console.WriteLine("  " + aim);
        return byMost.Length == 0 ? 0 : 1;
    }

    private static int Live(Lifestyle life, int seed, int weeks) =>
        WeeksReport.Print(Console.Out, life, seed, Weeks.Play(life, seed, weeks * Weeks.DaysInWeek)) ? 0 : 1;

    /// <summary>Plays for some days and saves the game in a folder. The game's option --data opens this folder.</summary>
    private static int Save(int days, string folder)
    {
        Lifestyle life = Lifestyle.All.First(static life => life.IsMeasure);
        // Starting this many days before today makes yesterday the last day: with 28 days, play
        // begins 28 days ago.
        DateTime today = Clock.UtcNow.Date;
        // Last needs the final visit, so the whole period has been played before FlushNow is
        // called. It throws if there was no visit.
        Visit last = Weeks.Play(life, seed: 1, days, today.AddDays(-days), SettingsFile.Open(folder)).Last();
        Settings.FlushNow();
        Console.WriteLine($"{last.After.Ascends} ascends, best stage {last.After.BestStage}");
        return 0;
    }

    private static int Write()
    {
        // Must be read before EconomyFiles.Write, which overwrites the same file. So the file has
        // to exist already.
        StagesSO before = Stages();
        EconomyFiles.Write(new Economy(), SourceFolder.Assets);
        // The new stages are read back from the file, so both sides of the comparison have been
        // rounded to seven digits.
        foreach (string row in HarderRows.Of(before, Stages()))
            Console.WriteLine("HARDER " + row);
        // Harder opponents are only listed; they don't change the exit code.
        return 0;

        static StagesSO Stages() => StagesSO.Parse(File.ReadAllText(Path.Combine(SourceFolder.Assets, EconomyFiles.Stages)));
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// Seeds run from 1, so the first journey is always that of seed 1. An error in the game's log
    /// stops everything with an exception, and no report is made from such a run.
    /// </summary>
    private static List<Journey> Play(Habits habits, int players, int ascends)
    {
        var journeys = new List<Journey>();
        for (int seed = 1; seed <= players; seed++)
        {
            journeys.Add(Playthrough.Play(habits, seed, PatienceMinutes, LastStage, ascends));
            if (Log.Errors > 0)
                throw new InvalidOperationException("The game logged an error: " + Log.LastError);
        }
        return journeys;
    }
}
