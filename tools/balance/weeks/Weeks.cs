using System;
using System.Collections.Generic;
using Engine;

namespace Balance;

/// <summary>Plays the game for weeks: opens it, plays, closes it and comes back later.</summary>
public static class Weeks
{
    public static readonly DateTime FirstDay = new(2026, 3, 2, 0, 0, 0, DateTimeKind.Utc);

    public const int DaysInWeek = 7;

    /// <summary>Every visit to the game, in order.</summary>
    public static IEnumerable<Visit> Play(Lifestyle life, int seed, int days) => Play(life, seed, days, FirstDay, new SettingsStore());

    /// <summary>Every visit from a given day on, by a player who continues the saved game.</summary>
    public static IEnumerable<Visit> Play(Lifestyle life, int seed, int days, DateTime firstDay, SettingsStore saved)
    {
        var journey = new Journey();
        var purse = new Purse();
        string? secret = null;
        ILine? service = null;
        for (int day = 0; day < days; day++)
        {
            for (int visit = 0; visit < life.Hours.Count; visit++)
            {
                Headless.Start(typeof(GameController).Assembly, firstDay.AddDays(day).AddHours(life.Hours[visit]));
                Rng.Seed((((seed * 1000) + day) * 10) + visit);
                Log.Echo = false;
                Settings.Store = saved;
                // All visits use the same service, because a new one wouldn't know the player.
                BackendSecret.Value = secret ??= BackendSecret.Value;
                BackendClient.Line = service ??= BackendClient.Line;

                var game = new Playthrough(life.Habits, journey, purse);
                Belongings before = Belongings.Now();
                (int ways, int records) = (journey.WaysBack.Count, journey.Records);
                for (double end = journey.Minutes + life.Minutes; journey.Minutes < end;)
                    game.Step(mayAscend: true);
                if (Log.Errors > 0)
                    throw new InvalidOperationException("The game logged an error: " + Log.LastError);
                yield return new Visit(day + 1, before, Belongings.Now(), purse.Earned, purse.Spent, journey, purse, journey.WaysBack[ways..], journey.Records - records);
                Loop.Quit();
            }
        }
    }
}

/// <summary>One visit to the game.</summary>
/// <param name="Day">The number of the day; the first is 1.</param>
/// <param name="Earned">Diamonds earned so far.</param>
/// <param name="Spent">Diamonds spent so far.</param>
/// <param name="WaysBack">How long the player needed after each ascend to get back to their best stage, if they got there in this visit.</param>
/// <param name="Records">In this visit, how many runs got beyond the best stage of all runs before them.</param>
public sealed record Visit(
    int Day, Belongings Before, Belongings After, double Earned, double Spent, Journey Journey, Purse Purse, IReadOnlyList<WayBack> WaysBack, int Records)
{
    public int Ascends => After.Ascends - Before.Ascends;

    public bool IsQuiet => After.Moments == Before.Moments && After.Ascends == Before.Ascends;
}
