using System.Collections.Generic;
using System.Linq;
using Balance;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Simulates players who open the game twice a day, for five minutes each time.</summary>
public class WeeksTests : GameTest
{
    [Fact]
    public void AWeekOfShortVisitsBringsSomethingEveryDay()
    {
        List<Visit> visits = Live(seed: 1);

        Assert.Equal("", Log.LastError);
        Belongings has = visits[^1].After;
        Assert.InRange(has.Ascends, 1, 7);
        Assert.InRange(has.BestStage, 51, 150);
        // After a week the player has some of everything, and far from all there is.
        Assert.InRange(has.Cars, 3, 7);
        Assert.InRange(has.Crew, 3, 14);
        Assert.InRange(has.Cards, 30, 75);
        Assert.Equal(["calendar", "cups", "leagues", "play money", "quests", "the road"], visits[^1].Purse.Sources.Keys.Where(static source => source != "tournaments"));
        // The player has little time, but doesn't lose the first cup against nearly everybody.
        Assert.InRange(visits[^1].Journey.Cups["first"].Place, 1, 35);
        Week week = Assert.Single(Week.Of(visits));
        Assert.Equal((has.Ascends, has.BestStage - 1), (week.Ascends, week.NewStages));
        Assert.InRange(week.MinutesBack, 5, 40);
        // At most one of the three players may get nothing new for two days in a row.
        List<Visit>[] lives = [visits, Live(seed: 2), Live(seed: 3)];
        Assert.InRange(lives.Count(HasAGap), 0, 1);

        static List<Visit> Live(int seed) => [.. Weeks.Play(Lifestyle.All[0], seed, days: 7)];

        static bool HasAGap(List<Visit> life) =>
            Enumerable.Range(2, 6).Any(day => life.TrueForAll(visit => (visit.Day != day && visit.Day != day - 1) || visit.IsQuiet));
    }
}
