using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using Engine;

namespace Balance;

/// <summary>Writes the economy's data files from its named numbers, or plays the game with them and measures it.</summary>
internal static class Program
{
    private const int ActivePlayers = 6;
    private const int IdlePlayers = 2;
    private const double PatienceMinutes = 600;
    private const int LastStage = 51;

    private static int Main(string[] arguments)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        switch (arguments)
        {
            case []:
                return Measure(Headless.FrameSeconds);
            case ["quick"]:
                return Measure(Lifestyle.LongFrame);
            case ["long", var hours]:
                return PlayOn(double.Parse(hours, CultureInfo.InvariantCulture));
            case ["weeks"]:
                return LiveAll();
            case ["weeks", var life, var seed]:
                return Live(Lifestyle.All[int.Parse(life, CultureInfo.InvariantCulture)], int.Parse(seed, CultureInfo.InvariantCulture));
            case ["write"]:
                EconomyFiles.Write(new Economy(), SourceFolder.Assets);
                return 0;
            default:
                Console.Error.WriteLine("balance         plays the game as it is and holds it against the aims");
                Console.Error.WriteLine("balance quick   does the same in fewer and longer frames, to search by");
                Console.Error.WriteLine("balance long 10 plays one player through ascends for so many hours");
                Console.Error.WriteLine("balance weeks   lives with the game for four weeks, in three ways");
                Console.Error.WriteLine("balance write   makes the economy's data files anew from Economy.cs and Part.cs");
                return 2;
        }
    }

    private static int Measure(double frameSeconds)
    {
        Log.Echo = false;
        var active = Play(Habits.Active with { FrameSeconds = frameSeconds }, ActivePlayers, ascends: 1);
        var idle = Play(Habits.Idle with { FrameSeconds = frameSeconds }, IdlePlayers, ascends: 0);
        var report = new Report(Console.Out);
        report.Aims(active, idle);
        report.Diary("Active", active[0]);
        report.Diary("Idle", idle[0]);
        return report.AllHold ? 0 : 1;
    }

    /// <summary>Whether there is always another stage to reach, ascend after ascend.</summary>
    private static int PlayOn(double hours)
    {
        Log.Echo = false;
        Console.WriteLine("hours  ascends  best stage  crew  cards");
        Playthrough.Play(Habits.Active, seed: 1, hours * 60, ascends: int.MaxValue, everyHour: journey => Console.WriteLine(
            $"{journey.Minutes / 60,5:0}{journey.Ascends.Count,9}{journey.BestStage,12}{AscendManager.GetOwnedAscendsCount(),6}{CardManager.Instance.GetAllCardsCount(),7}"));
        return Log.Errors;
    }

    /// <summary>Each way in a process of its own: there is one game in each.</summary>
    private static int LiveAll()
    {
        Console.WriteLine(WeeksReport.Head);
        List<Process> lives = [];
        for (int life = 0; life < Lifestyle.All.Count; life++)
            lives.Add(Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["weeks", life.ToString(CultureInfo.InvariantCulture), "1"]) { RedirectStandardOutput = true })!);
        int failed = 0;
        foreach (Process life in lives)
        {
            while (life.StandardOutput.ReadLine() is { } line)
                Console.WriteLine(line);
            life.WaitForExit();
            failed |= life.ExitCode;
        }
        return failed;
    }

    private static int Live(Lifestyle life, int seed)
    {
        WeeksReport.Print(Console.Out, life, Weeks.Play(life, seed, WeeksReport.Days));
        return 0;
    }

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
