/*
 * Checks what the game reports to analytics: one-time events, session figures and upgrade
 * milestones. The constructor subscribes to the log, so whatever a test causes ends up in one
 * list, in the order it was written, and the assertions read that list. An event that goes to both
 * targets makes two entries there, first "platform" and then "engine". Time is moved by hand, with
 * long frames or a changed clock.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class AnalyticsTests : GameTest
{
    private readonly List<(string To, string Name, IReadOnlyDictionary<string, object> Values)> sent = [];

    public AnalyticsTests() => AnalyticsLog.Written += (to, name, values) => sent.Add((to, name, values));

    [Fact]
    public void AOneTimeEventIsSentOnceForEachParameter()
    {
        // What makes an event a repeat is its name with its parameter's name, not the value: "car"
        // with 4 stays silent after "car" with 3, while "skin" is new. After the reset the plain
        // event is sent again, and the last call gets through despite being a repeat because it
        // passes false.
        Events.Log("start");
        Events.Log("start");
        Events.Log("start", "car", 3);
        Events.Log("start", "car", 4);
        Events.Log("start", "skin", "red", LogTo.Engine);
        Events.ResetIsFired("start");
        Events.Log("start", LogTo.Firebase);
        Events.Log("start", LogTo.Firebase, false);
        Assert.Equal(
            ["platform:start:", "engine:start:", "platform:start:3", "engine:start:3", "engine:start:red", "platform:start:", "platform:start:"],
            sent.Select(e => $"{e.To}:{e.Name}:{string.Join(",", e.Values.Values)}"));
        // Entries 2 and 3 are the same "car" event at its two targets. The platform gets the
        // number widened to long, the engine gets the int unchanged.
        Assert.IsType<long>(sent[2].Values["car"]);
        Assert.IsType<int>(sent[3].Values["car"]);
    }

    [Theory]
    [InlineData(29, 1)]
    [InlineData(30, 2)]
    public void ANewSessionBeginsAfterHalfAnHourAway(int minutes, int session)
    {
        AnalyticsCounters counters = Start();
        counters.AddTap();
        // The clock has to move between losing and regaining focus, as that gap is what is
        // measured. 29 minutes keep session 1 and its one tap. Exactly 30 begin session 2, which
        // sends the old tap count to two targets and sets the counter back to 0.
        Loop.SetFocus(false);
        Clock.SetDate(Clock.UtcNow.AddMinutes(minutes));
        Loop.SetFocus(true);
        Assert.Equal(session, AdRewardController.Instance.GetSessionNumber());
        Assert.Equal(session == 2 ? 2 : 0, Count("taps_per_session"));
        Assert.Equal(session == 2 ? 0f : 1f, counters.tapsPerSession);
    }

    [Fact]
    public void AFirstSessionReportsItsLengthAndADayLaterTheReturn()
    {
        AnalyticsCounters counters = Start();
        // 90,061 seconds are 1 day, 1 hour, 1 minute and 1 second, just past the 24 hours that the
        // later part of the test needs.
        Headless.Frames(1, 90_061.0);
        Assert.Equal("01:01:01", counters.timeSinceFirstStart);
        int last = CarContainer.Instance.GetCarsCount() - 1;
        counters.IncreaseCountCarId(last - 1);
        counters.IncreaseCountCarId(last);
        counters.BigEvent("won_league_tutorial");
        Assert.EndsWith("0, 1, ", (string)sent[^1].Values["count_car_id"]);
        Loop.Quit();
        Assert.Equal(2, Count("first_session_duration"));
        Assert.Equal((0, 0), (Count("taps_per_session"), Count("session_after_24h")));

        // Destroying the counters ends the first run. The new ones must still know the 90,061
        // seconds, otherwise the return after a day would go unreported.
        counters.Object.Destroy();
        counters = Start();
        Assert.Equal(2, Count("session_after_24h"));
        Assert.Equal(90_061f, counters.timeSinceStart, 1f);
    }

    [Fact]
    public void ARaceLoadedAnewGoesOnCounting()
    {
        AnalyticsCounters counters = Start();
        Headless.Frames(1, 600.0);
        counters.IncreaseCountCarId(3);
        // Here the counters are not destroyed first, so a second Init on the living object must
        // keep its time and car counts.
        Start();
        Assert.Equal(600f, counters.timeSinceStart, 1f);
        Assert.Equal(1, counters.count_car_id[3]);
    }

    [Fact]
    public void AJumpInLevelReportsEachMilestoneOnce()
    {
        BasicUpgradesAnalytics.CheckAnalyticsEvent(1, 0);
        BasicUpgradesAnalytics.CheckAnalyticsEvent(1, 5);
        // Going from 5 to 60 passes 10, 25 and 50 in one step, which gives three events. The same
        // call again adds none, and neither does the kind PartKind.Count.
        BasicUpgradesAnalytics.CheckAnalyticsEvent(1, 60);
        BasicUpgradesAnalytics.CheckAnalyticsEvent(1, 60);
        BasicUpgradesAnalytics.CheckAnalyticsEvent(PartKind.Count, 60);
        BasicUpgradesAnalytics.CheckAnalyticsEvent(9, 1);
        Assert.Equal(
            ["first_buy_engine", "engine_milestone10", "engine_milestone25", "engine_milestone50", "first_buy_muffler"],
            sent.Where(e => e.To == "engine").Select(e => e.Name));
        Assert.Equal(5, sent.Count(e => e.To == "platform"));
    }

    private static AnalyticsCounters Start()
    {
        AnalyticsCounters.instance.Init();
        AdRewardController.Instance.Init();
        return AnalyticsCounters.instance;
    }

    /// <summary>
    /// Counts entries, not events: one event sent to both targets gives 2.
    /// </summary>
    private int Count(string name) => sent.Count(e => e.Name == name);
}
