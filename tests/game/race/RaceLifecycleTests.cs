/*
 * Checks what survives when the race is stopped, paused, reloaded or restarted with the app, and
 * what must start afresh. The tests that reload a race keep the old GameController and run frames
 * until World holds a different one, because the old one may still be there for a while after the
 * request. Only then do they look at the queue, the stage or the log. The tests of reminders move
 * the clock by hand and pause the loop, which schedules the reminders; resuming removes them.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Reflection;
using Engine;
using Engine.Tests;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>The race is started, stopped, paused and loaded again.</summary>
public class RaceLifecycleTests : RaceTest
{
    [Fact]
    public void AnErrorInOneStepOfTheStartDoesNotStopTheRace()
    {
        // The handler must be added before the race opens, because it has to throw during the
        // start. The error must reach the log, and the queue must still get its 20 cars.
        CarManager.OnCarBonusChanged += () => throw new InvalidOperationException("A table is missing.");
        OpenRace();
        Assert.Contains("A table is missing.", Log.TakeError());
        Assert.Equal(20, Queue.Count);
    }

    [Fact]
    public void TheRaceCanBeLoadedAnewAsAnAscendDoes()
    {
        OpenRace();
        SetStrength(1e6);
        RunUntil(() => StageNumber == 2, 60);
        // The second round reloads a race that was itself reloaded, so leftovers of the first
        // reload would show.
        for (int ascend = 0; ascend < 2; ascend++)
        {
            GameController before = Race;
            StagesManager.Reset();
            GameManager.gameModeEnum = GameModeEnum.Normal;
            Scenes.Load(SceneNames.Track);
            RunUntil(() => World.One<GameController>() is { } race && race != before, 10);
            Assert.Equal((1, 20, 1), (World.All<GameController>().Count, Queue.Count, InFront.id));
            // The strength isn't set again, so the car must have kept it through the reload to get
            // to stage 2 in time.
            RunUntil(() => StageNumber == 2, 60);
        }
        Assert.Equal("", Log.LastError);
    }

    /// <summary>Code that asks for a single instance while a scene is being built could create a second one.</summary>
    [Fact]
    public void ANewRaceHasNoSecondInstanceOfASingleton()
    {
        OpenRace();
        GameController before = Race;
        AscendManager.ASCEND_RESET();
        RunUntil(() => World.One<GameController>() is { } race && race != before && GameManager.initDone, 10);
        Headless.Run(1);
        const BindingFlags Shared = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.IgnoreCase;
        // A type counts as a singleton if it has a static property of its own type named Instance,
        // in upper or lower case. The lookup groups the living components by type, so a group of
        // two is a duplicate.
        ILookup<Type, Component> single = World.All<Component>().Where(static c => c.GetType().GetProperty("Instance", Shared)?.PropertyType == c.GetType()).ToLookup(static c => c.GetType());
        // Without this check, the next one would also pass if the search found nothing.
        Assert.True(single.Count > 10);
        Assert.All(single, static all => Assert.Single(all));
    }

    /// <summary>A saved game from another computer can arrive so early that the loader's picture is still fading.</summary>
    [Fact]
    public void NoWindowOpensWhileTheRaceIsLoadedAgainRightAfterTheStart()
    {
        using var folder = new TempFolder();
        StartApp(folder.Path);
        GameController before = Race;
        PlayfabManager.Instance.Reload();
        RunUntil(() => World.One<GameController>() is { } race && race != before, 10);
        // The curtain must be there in every frame until the blend has gone, and must have gone
        // with it.
        while (World.One<ReloadBlend>() != null)
        {
            Assert.True(Curtain.IsThere);
            Headless.Frames(1);
        }
        Assert.False(Curtain.IsThere);
    }

    [Fact]
    public void AChangeOfLanguageInABossFightStartsTheRaceAnew()
    {
        OpenRace();
        // The fight is started from farming, so the reload has both a mode and a boss to leave
        // behind.
        GameManager.gameModeEnum = GameModeEnum.Farming;
        ProgressBarController.instance.InitBossBattle();
        Assert.True(GameController.isBossBattle);
        GameController before = Race;
        GUIController.instance.optionsPane.SwitchLanguage();
        RunUntil(() => World.One<GameController>() is { } race && race != before, 20);
        Assert.True(Race.playerCar != null && !InFront.IsBoss);
        Assert.Equal("", Log.LastError);
    }

    [Fact]
    public void AChangeOfLanguageKeepsThePlaceInTheStage()
    {
        OpenRace();
        SetStrength(1e6);
        RunUntil(() => InFront.numberInStage == 8, 60);
        // The car becomes too weak to beat anyone, so the eighth opponent is still in front when
        // the new race is ready.
        SetStrength(1e-6);
        GameController before = Race;
        GUIController.instance.optionsPane.SwitchLanguage();
        RunUntil(() => World.One<GameController>() is { } race && race != before, 20);
        // Seven of the 20 cars are beaten, which leaves 13, the eighth included.
        Assert.Equal((8, 13), (InFront.numberInStage, Queue.Count));
    }

    [Fact]
    public void RemindersAreScheduledOnceAndTheSixHourOneNotTooOften()
    {
        // The second pause comes before 02:00, so the reminder moves to 04:00. At 10:00 that time
        // is only six hours past, so there is none. At 23:00 it is 19 hours past, and one is
        // scheduled again.
        OpenRace();
        // "due" is the time of the six-hour reminder, or null if none is scheduled.
        foreach ((string pause, string? due) in new[]
        {
            ("2026-03-02 20:00", "2026-03-03 02:00"),
            ("2026-03-02 22:00", "2026-03-03 04:00"),
            ("2026-03-03 10:00", null),
            ("2026-03-03 23:00", "2026-03-04 05:00"),
        })
        {
            DateTime at = DateTime.ParseExact(pause, "yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
            Clock.SetDate(at);
            Loop.SetPaused(true);
            // The daily reminder is left out by its title. The times begin with the year, so
            // sorting them as text puts the earliest first.
            string[] times = [.. DesktopNotifications.Scheduled
                .Where(static n => n.Title != LocalizationManager.GetText(DailyManager.NotifTitleId))
                .Select(n => DateTime.UnixEpoch.AddMilliseconds(n.MillisToFire).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture))
                .Order()];
            Assert.Equal(due == null ? 4 : 5, times.Length);
            Assert.DoesNotContain(DesktopNotifications.Scheduled, n => n.Title!.Contains('#') || n.Content!.Contains('#'));
            // Without the six-hour reminder, the earliest one comes a day after the pause.
            Assert.Equal(due ?? at.AddDays(1).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture), times[0]);
            Loop.SetPaused(false);
            Assert.Empty(DesktopNotifications.Scheduled);
        }
        Loop.SetPaused(true);
        int scheduled = DesktopNotifications.Scheduled.Count();
        // Neither waking up nor quitting while paused may touch the reminders: they have to
        // outlast the game.
        Loop.WakeUp(Clock.UtcNow);
        Assert.True(Loop.IsPaused);
        Loop.Quit();
        Assert.Equal(scheduled, DesktopNotifications.Scheduled.Count());
    }

    /// <summary>
    /// For 18 hours after a six-hour reminder was due, no new one is scheduled. A reminder that couldn't come, because the game had ended,
    /// doesn't count.
    /// </summary>
    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 4)]
    public void AReminderThatCouldNotComeDoesNotPreventTheNextOne(bool ends, int scheduled)
    {
        OpenRace();
        Loop.SetPaused(true);
        if (ends)
            RestartApp();
        else
            Loop.SetPaused(false);
        // Twelve hours after the pause, the reminder has been due for six, which is within the 18
        // hours. So only the four others are scheduled, unless the game had ended; then there are
        // five.
        Clock.SetDate(Clock.UtcNow.AddHours(12));
        Loop.SetPaused(true);
        Assert.Equal(scheduled, DesktopNotifications.Scheduled.Count(static n => n.Title != LocalizationManager.GetText(DailyManager.NotifTitleId)));
    }

    [Fact]
    public void AStoppedRaceStandsStill()
    {
        OpenRace();
        Race.StopGame();
        // Two frames let the stop take effect before the values are noted.
        Headless.Frames(2);
        BigNumber left = Race.currentOpponent!._gearScore;
        float place = Queue[0].tr.Position.Z;
        Headless.Run(3);
        Assert.Equal((left, place), (Race.currentOpponent._gearScore, Queue[0].tr.Position.Z));
    }

    [Fact]
    public void ANewPlayerGetsANameAndKeepsIt()
    {
        OpenRace();
        string name = GameController.playerNickname;
        Assert.Matches("^Player[0-9]{5}$", name);
        // The name must come from the saved game, since the restart builds everything else anew.
        RestartApp();
        Assert.Equal(name, GameController.playerNickname);
    }

    [Fact]
    public void TheEndOfDoubledCashIsReportedOnce()
    {
        OpenRace();
        int told = 0;
        Race.BonuCashActiveAction += () => told++;
        // Only the fourth value, the step from true to false, is reported. The start of the bonus
        // and repeated values are not.
        foreach (bool active in new[] { false, true, true, false, false })
            Race.BonuCashIsActive = active;
        Assert.Equal(1, told);
    }
}
