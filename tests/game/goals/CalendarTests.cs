/*
 * Plays through the daily gift calendar: what it pays, when its day turns, and when its window
 * opens and closes. A test opens the race, moves the game's clock and then collects, either
 * through DailyManager or by a tap on the window. Clock and game are shared state, so the order
 * counts: what the game should find at its start is set before OpenRace, and some checks need a
 * short Headless.Run after the date has changed.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

public class CalendarTests : RaceTest
{
    private static DailyManager Calendar => DailyManager.Instance;

    /// <summary>The player comes on 29 of 30 days, and restarts the game on each of them.</summary>
    [Fact]
    public void EveryNoonBringsOneGift()
    {
        OpenRace();
        int taken = 0;
        for (int day = 0; day < 30; day++)
        {
            // One missed day must not set the calendar back: the next gift is simply the following
            // one.
            if (day != 12)
            {
                // The active day counts from 1 and starts again at 1 after LoopDays gifts.
                Assert.Equal((taken % DailyManager.LoopDays) + 1, Calendar.GetActiveDaily());
                Calendar.CollectDaily();
                taken++;
                // Read after the first collect, so that a gift of diamonds is already in it. The
                // collects that follow, before and after the restart, must add nothing.
                BigNumber diamonds = PlayerAmountController.Instance.PremiumAmount;
                Calendar.CollectDaily();
                RestartApp(crash: day % 2 == 0);
                Calendar.CollectDaily();
                Assert.Equal(diamonds, PlayerAmountController.Instance.PremiumAmount);
                Assert.InRange(Calendar.TimeLeft().TotalHours, 0.0, 24.0);
            }
            Clock.SetDate(Clock.UtcNow.AddDays(1));
        }
        Assert.Equal(2, Calendar.dailyLoop);
        Assert.Equal(taken - DailyManager.LoopDays, Calendar.GetLastDaily());
    }

    /// <summary>After the days of the table comes a day for each kind of prize, because the table may do without some of them.</summary>
    [Fact]
    public void EachDayBringsWhatItsWindowNames()
    {
        OpenRace();
        SetStrength(1e-6);
        List<DailyData> table = DailyContainer.Instance.dailyList;
        IEnumerable<DailyData> ofEachKind = Enum.GetValues<DailyRewardType>().Except([DailyRewardType.None]).Select(static kind => new DailyData(kind, 3f));
        // Copied first, because the loop writes into the list that it reads. After the table's
        // last day the index starts over, and the extra kinds replace the first days.
        foreach (DailyData day in table.Concat(ofEachKind).ToArray())
        {
            table[Calendar.GetLastDaily()] = day;
            GUIController.instance.ShowDaily(force: true);
            PrizeTable.Take(day.rewardType, day.ToPrize().Amount, static () => Button.Find("CollectDaily")!.Click());
            Clock.SetDate(Clock.UtcNow.AddDays(1));
            Headless.Run(2);
        }
        Assert.Equal(2, Calendar.dailyLoop);
    }

    [Fact]
    public void TheDayTurnsAtNoon()
    {
        Clock.SetDate(new DateTime(2026, 3, 31, 11, 59, 0, DateTimeKind.Utc));
        OpenRace();
        Calendar.CollectDaily();
        Assert.False(Calendar.CanCollectDaily());
        Clock.SetDate(new DateTime(2026, 3, 31, 12, 1, 0, DateTimeKind.Utc));
        Assert.True(Calendar.CanCollectDaily());
        Calendar.CollectDaily();
        Clock.SetDate(new DateTime(2026, 3, 31, 23, 59, 0, DateTimeKind.Utc));
        Assert.False(Calendar.CanCollectDaily());
        // From 23:59 to the next noon it is 12 hours and a minute, about 12.02 hours, which rounds
        // to 12.0.
        Assert.Equal(12.0, Calendar.TimeLeft().TotalHours, 1);
    }

    [Fact]
    public void TheCalendarComesByItselfOnceADay()
    {
        OpenRace();
        GUIController gui = GUIController.instance;
        for (int day = 0; day < 2; day++)
        {
            gui.ShowDaily(force: false);
            RunUntil(() => gui.daily.isActive, 30);
            gui.daily.Close();
            // The gift wasn't taken, but having been shown is enough to keep the window away until
            // the next day.
            gui.ShowDaily(force: false);
            Assert.False(Headless.Run(5, () => gui.daily.isActive));
            Clock.SetDate(Clock.UtcNow.AddDays(1));
        }
    }

    /// <summary>The third day's gift is a box, which opens over the calendar.</summary>
    [Theory]
    [InlineData(1, "", false)]
    [InlineData(3, "", false)]
    [InlineData(1, "Segment 1", true)]
    [InlineData(1, "ChallengeWindowControllerClose", true)]
    public void TheCalendarClosesAfterItsPrizeUnlessThePlayerHasTappedOnSomethingElse(int day, string next, bool isOpen)
    {
        // Stored before the start, so that the game finds day - 1 gifts already taken.
        PlayerPrefsController.SetInt(DailyManager.lastDailyLabel, day - 1);
        OpenRace();
        GUIController gui = GUIController.instance;
        gui.ShowDaily(force: true);
        Headless.Run(1);
        Finger.TapOn("CollectDaily");
        if (next.Length > 0)
            Finger.TapOn(next);
        // The tap may have closed the calendar. It is opened again, and must then stay open
        // although its prize was taken.
        if (!gui.daily.isActive)
            gui.ShowDaily(force: true);
        Headless.Run(3);
        Assert.Equal((isOpen, day == 3), (gui.daily.isActive, CardBoxController.cardPackExist));
    }

    [Fact]
    public void AGiftTakenWhileTheClockRanAheadCostsOneDayAtMost()
    {
        OpenRace();
        Clock.SetDate(Clock.UtcNow.AddYears(1));
        Calendar.CollectDaily();
        Clock.SetDate(Clock.UtcNow.AddYears(-1));
        // Today counts as used, but the date a year ahead must not hold back tomorrow's gift.
        Assert.False(Calendar.CanCollectDaily());
        Clock.SetDate(Clock.UtcNow.AddDays(1));
        Assert.True(Calendar.CanCollectDaily());
    }

    /// <summary>
    /// After a flight from Tokyo to Honolulu it is yesterday again. The next gift and the next quests come on the day after the departure.
    /// </summary>
    [Fact]
    public void AFlightToTheWestBringsNothingTwice()
    {
        Clock.SetDate(new DateTime(2026, 3, 31, 13, 0, 0, DateTimeKind.Utc));
        OpenRace();
        Headless.Run(2);
        Calendar.CollectDaily();
        DailyChallenge[] quests = [.. DailyChallengeController.instance!.dailyChallenges];
        // Tokyo is 19 hours ahead of Honolulu. The clock goes back to 18:00 on 30 March, and the
        // loop checks at about 18:00, 0:00, 6:00 and 12:00, so it reaches the noon of 31 March a
        // second time.
        Clock.SetDate(Clock.UtcNow.AddHours(-19));
        for (int hours = 0; hours < 19; hours += 6)
        {
            Headless.Run(2);
            Assert.False(Calendar.CanCollectDaily());
            Assert.Equal(quests, DailyChallengeController.instance.dailyChallenges);
            Clock.SetDate(Clock.UtcNow.AddHours(6));
        }
        Clock.SetDate(new DateTime(2026, 4, 1, 12, 1, 0, DateTimeKind.Utc));
        Headless.Run(2);
        Assert.True(Calendar.CanCollectDaily());
        Assert.NotEqual(quests, DailyChallengeController.instance.dailyChallenges);
    }
}
