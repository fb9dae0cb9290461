using System;
using Xunit;

namespace Engine.Tests;

/// <summary>Plays with a driver that only waits for the refreshes of a screen.</summary>
public sealed class SwapIntervalTests
{
    private readonly SwapInterval interval = new();
    private double now;

    [Theory]
    [InlineData(60.0, 1)]
    [InlineData(75.0, 1)]
    [InlineData(119.88, 2)]
    [InlineData(120.0, 2)]
    [InlineData(143.9, 1)]
    [InlineData(180.0, 3)]
    [InlineData(240.0, 4)]
    [InlineData(300.0, 1)]
    public void AllPicturesStayEquallyLongIfTheScreenIsAMultipleOfTheGame(double screen, int expected)
    {
        Play(10.0, screen, screen);
        Assert.Equal(expected, interval.Refreshes);
        if (expected > 1)
            Assert.Equal(expected / screen, Play(10.0, screen, screen), 6);
    }

    /// <summary>Some drivers wait for another screen than the one that shows the window.</summary>
    [Theory]
    [InlineData(120.0, 60.0, 1.1)]
    [InlineData(240.0, 60.0, 1.1)]
    [InlineData(120.0, 100.0, 1.3)]
    [InlineData(240.0, 120.0, 2.1)]
    public void ADriverThatWaitsForASlowerScreenDoesNotSlowTheGameDown(double screen, double slower, double longest)
    {
        Assert.InRange(Play(10.0, screen, slower) * 60.0, 0.9, longest);
        // The game doesn't try it again.
        Assert.InRange(Play(200.0, screen, slower) * 60.0, 0.9, 1.1);
        Assert.Equal(1, interval.Refreshes);
    }

    /// <summary>The game tries the longer interval after three seconds.</summary>
    [Fact]
    public void HalfAsManyFramesAreNoticedWithinASecond()
    {
        Assert.InRange(Play(4.0, 240.0, 120.0) * 60.0, 1.9, 2.1);
        Assert.Equal(1, interval.Refreshes);
    }

    [Fact]
    public void TheIntervalFollowsTheWindowAndTheGame()
    {
        Play(10.0, 120.0, 120.0);
        interval.Follow(60.0, 60);
        Assert.Equal(1, interval.Refreshes);
        Play(10.0, 240.0, 240.0);
        Assert.Equal(4, interval.Refreshes);
        // In eco mode.
        Play(10.0, 60.0, 60.0, frameRate: 15);
        Assert.Equal(1, interval.Refreshes);
        Play(10.0, 120.0, 120.0);
        // Some drivers show a hidden window only once a second.
        Play(20.0, 120.0, 1.0);
        Assert.Equal(1, interval.Refreshes);
        Play(10.0, 120.0, 120.0);
        Assert.Equal(2, interval.Refreshes);
        interval.GiveUp();
        Play(10.0, 120.0, 120.0);
        Assert.Equal(1, interval.Refreshes);
    }

    /// <summary>On a busy computer frames begin now early, now late, and a few take long. But most pictures come in time.</summary>
    [Fact]
    public void UnevenFramesKeepTheInterval()
    {
        Play(10.0, 120.0, 120.0);
        for (int i = 0; i < 600; i++)
            interval.Add(i % 20 == 0 ? 0.15 : i % 2 == 0 ? 0.0125 : 0.0215, 60, hadSpare: false);
        Assert.Equal(2, interval.Refreshes);
    }

    /// <summary>Returns the longest frame.</summary>
    /// <param name="length">How many seconds to play.</param>
    /// <param name="screen">The rate of the screen that shows the window.</param>
    /// <param name="driver">The rate of the screen that the driver waits for.</param>
    /// <param name="frameRate">How many frames a second the game wants.</param>
    private double Play(double length, double screen, double driver, int frameRate = 60)
    {
        double longest = 0.0;
        double shown = now;
        for (double end = now + length; now < end;)
        {
            double began = now;
            interval.Follow(screen, frameRate);
            // The picture is ready after 4 ms, and shown with the next refresh that the interval allows.
            shown += Math.Max(Math.Ceiling((began + 0.004 - shown) * driver), interval.Refreshes) / driver;
            // The frame limiter lets the next frame wait for almost as long as a frame should take.
            double due = began + (0.98 / frameRate);
            now = Math.Max(due, shown);
            interval.Add(now - began, frameRate, hadSpare: due - shown > 0.002);
            longest = Math.Max(longest, now - began);
        }
        return longest;
    }
}
