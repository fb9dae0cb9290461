/*
 * Checks that game time adds up exactly, that fixed steps keep their rate, and that capturing
 * replaces real frame times.
 */
using System;
using Xunit;

namespace Engine.Tests;

public class ClockTests : EngineTest
{
    [Fact]
    public void GameTimeStaysExactForDays()
    {
        for (int i = 0; i < 60 * 60 * 24; i++)
            Loop.Frame(0.1);
        // 86,400 frames of 0.1 seconds are 2 hours 24 minutes. Near 8640 a float is only exact to
        // about a thousandth.
        Assert.Equal(8640.0, Clock.TimeAsDouble, 1e-6);
        Assert.Equal(new DateTime(2026, 3, 2, 14, 24, 0), Clock.UtcNow, TimeSpan.FromMilliseconds(1));
    }

    [Fact]
    public void FixedStepsKeepFiftyASecond()
    {
        var counter = new SceneObject("c").Add<Counter>();
        Headless.Run(10);
        // Rounding may leave the last of the 500 steps outstanding.
        Assert.InRange(counter.Count, 499, 500);
    }

    [Fact]
    public void AFilmHasEvenFramesHoweverLongTheyTake()
    {
        Clock.CaptureFrameRate = 25;
        Loop.Frame(0.7);
        Loop.Frame(0.01);
        Assert.Equal((0.04f, 0.08f), (Clock.DeltaTime, Clock.Time));
    }

    private sealed class Counter : Component
    {
        public int Count { get; private set; }

        protected internal override void OnFixedStep() => Count++;
    }
}
