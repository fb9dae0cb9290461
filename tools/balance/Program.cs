using System;
using System.Collections.Generic;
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
                return Measure();
            case ["write"]:
                EconomyFiles.Write(new Economy(), SourceFolder.Assets);
                return 0;
            default:
                Console.Error.WriteLine("balance         plays the game as it is and holds it against the aims");
                Console.Error.WriteLine("balance write   makes the economy's data files anew from Economy.cs and Part.cs");
                return 2;
        }
    }

    private static int Measure()
    {
        Log.Echo = false;
        var active = Play(Habits.Active, ActivePlayers, ascends: 1);
        var idle = Play(Habits.Idle, IdlePlayers, ascends: 0);
        var report = new Report(Console.Out);
        report.Aims(active, idle);
        report.Diary("Active", active[0]);
        report.Diary("Idle", idle[0]);
        return report.AllHold ? 0 : 1;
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
