/*
 * Runs the game without a screen and checks how it saves power while nobody plays. The tests open
 * a race, let about 120 seconds pass without input, and read the sleep flag and the target frame
 * rate before and after that limit. Input or a regained focus must then bring back the full rate.
 * The last test needs no race: it checks the times since the last run, as measured by the local
 * and the remote clock.
 */
using System;
using Engine;
using Xunit;

namespace Game.Tests;

public class EcoModeTests : RaceTest
{
    [Fact]
    public void AnUntouchedRaceSavesPowerUntilTheFirstTouch()
    {
        // The tap after 60 seconds restarts the countdown. After 119 more seconds the race has run
        // for 179, yet it must still be awake; 2 seconds later it sleeps.
        OpenRace();
        Headless.Run(60);
        Tap();
        Headless.Run(119);
        Assert.Equal((false, 60), (BatterySavingController.sleep, Screen.TargetFrameRate));
        Headless.Run(2);
        BatterySavingController eco = BatterySavingController.instance;
        Assert.Equal((true, 15, 1f), (BatterySavingController.sleep, Screen.TargetFrameRate, eco.canvasGroup.Opacity));
        Assert.Equal(1f / 15f, Quorvi.TimeSmoother.instance.SmoothDeltaTime(), 0.03f);
        Headless.Run(15);
        Assert.Equal(0.5f, eco.canvasGroup.Opacity);
        Tap();
        Assert.Equal((false, 60, false), (BatterySavingController.sleep, Screen.TargetFrameRate, eco.ecoModePopup.Active));

        Headless.Run(122);
        Assert.True(BatterySavingController.sleep);
        Loop.SetFocus(false);
        Loop.SetFocus(true);
        Assert.Equal((false, 60), (BatterySavingController.sleep, Screen.TargetFrameRate));
    }

    /// <summary>A player who writes to the guild or scrolls a long list is there, but touches nothing.</summary>
    [Theory]
    [InlineData("key")]
    [InlineData("text")]
    [InlineData("unfinished text")]
    [InlineData("wheel")]
    public void KeysTextAndWheelCountLikeATouch(string what)
    {
        OpenRace();
        // 1190 frames of 0.1 seconds are 119 seconds, just below the limit. Without the input
        // between the two waits, the game would fall asleep during the second one.
        Headless.Frames(1190, 0.1);
        Use();
        Headless.Frames(1190, 0.1);
        Assert.False(BatterySavingController.sleep);
        Headless.Frames(20, 0.1);
        Assert.True(BatterySavingController.sleep);
        // Moving the mouse alone doesn't end the eco mode.
        InputFeed.Pointer(new(100f, 400f));
        Headless.Frames(1);
        Assert.True(BatterySavingController.sleep);
        Use();
        Assert.False(BatterySavingController.sleep);

        void Use()
        {
            if (what == "key")
                InputFeed.Press(Key.Down);
            else if (what == "text")
                InputFeed.Text("a");
            else if (what == "unfinished text")
                InputFeed.Composition("a");
            else
                InputFeed.Wheel(new(0f, 1f));
            Headless.Frames(1);
        }
    }

    [Fact]
    public void WithoutASavedRunNoTimeHasPassedSinceTheLastOne()
    {
        PlayerPrefsController.Init();
        GameTimeController times = GameTimeController.Instance;
        Assert.Equal((0.0, 0.0), (Math.Round(times.GetTotalSecondsFromLastRunByLocalTime()), times.GetTotalSecondsFromLastRunByRemoteTime()));
        // The two ages differ, so a mix-up of the local and the remote time would fail.
        times.SetLastRunDateTimeFromLocal(Clock.Now.AddHours(-1));
        times.SetLastRunDateTimeFromRemote(Clock.Now.AddHours(-2));
        Assert.Equal((3600.0, 7200.0), (Math.Round(times.GetTotalSecondsFromLastRunByLocalTime()), Math.Round(times.GetTotalSecondsFromLastRunByRemoteTime())));
    }

    private static void Tap()
    {
        // The touch begins and ends in different frames, so the game sees the finger down for a
        // frame before it is lifted.
        InputFeed.Touch(0, TouchPhase.Began, new(100f, 400f));
        Headless.Frames(1);
        InputFeed.Touch(0, TouchPhase.Ended, new(100f, 400f));
        Headless.Frames(2);
    }
}
