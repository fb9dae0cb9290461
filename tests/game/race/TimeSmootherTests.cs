/*
 * Checks the smoothed frame time: it moves halfway to its target with each frame, hardly reacts to
 * one long frame, and can be stopped, started and set. The steps share one smoother, so their
 * order matters.
 */
using Engine;
using Quorvi;
using Xunit;

namespace Game.Tests;

public class TimeSmootherTests : GameTest
{
    [Fact]
    public void FollowsTheFrameTimeByHalvesAndStandsStillWhenStopped()
    {
        TimeSmoother smoother = new SceneObject("Clock").Add<TimeSmoother>();
        Assert.Equal(0.008f, smoother.SmoothDeltaTime(), 1e-6f);
        // Each value lies halfway between the one before and 0.016: (0.008 + 0.016) / 2 = 0.012.
        foreach (float expected in new[] { 0.012f, 0.014f, 0.015f, 0.0155f })
        {
            Headless.Frames(1, 0.016);
            Assert.Equal(expected, smoother.SmoothDeltaTime(), 1e-6f);
        }
        Headless.Frames(200, 0.016);
        Headless.Frames(1, 1.0);
        // One frame of a second is 0.984 too long, but counts only 1/128 of that, halved again:
        // about 0.0038.
        Assert.Equal(0.016f + (0.984f / 128f / 2f), smoother.SmoothDeltaTime(), 1e-5f);

        smoother.ForceStop();
        Headless.Frames(3, 0.5);
        // Stopping affects the smoothed time only; DeltaTime still gives the real 0.5.
        Assert.Equal((0f, 0.5f), (smoother.SmoothDeltaTime(), smoother.DeltaTime()));
        smoother.ForceStart();
        Headless.Frames(150, 0.016);
        Assert.Equal(0.016f, smoother.SmoothDeltaTime(), 1e-5f);
        smoother.ClearWithValue(0.05f);
        // Halfway again, without a frame in between: (0.016 + 0.05) / 2 = 0.033.
        Assert.Equal(0.033f, smoother.SmoothDeltaTime(), 1e-5f);
    }
}
