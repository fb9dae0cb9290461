/*
 * Feeds Pace with made-up frame lengths and checks when HasTime allows smooth edges. Run fills a
 * stretch of play with equal frames, so no real time passes.
 */
using Xunit;

namespace Engine.Tests;

public sealed class PaceTests
{
    private readonly Pace pace = new();

    [Theory]
    [InlineData(60, 0.017, true)]
    [InlineData(60, 0.030, false)]
    // Eco mode asks for few frames, and they come in time.
    [InlineData(15, 0.067, true)]
    public void OnlyLateFramesTakeTheSmoothEdgesAway(double rate, double seconds, bool expected)
    {
        Run(20.0, seconds, rate);
        Assert.Equal(expected, pace.HasTime);
    }

    [Fact]
    public void ASingleLongFrameChangesNothing()
    {
        for (int i = 0; i < 10; i++)
        {
            Run(2.0, 0.016);
            pace.Add(4.0, 60.0);
            Assert.True(pace.HasTime);
        }
    }

    [Fact]
    public void SmoothEdgesAreTriedAgainEverMoreRarely()
    {
        // The rounds use 60, 120 and 240 seconds. Smooth edges must still be off 10 seconds before
        // that time and on again 6 seconds after it.
        for (double patience = 60.0; patience < 300.0; patience *= 2.0)
        {
            Run(6.0, 0.03);
            Run(patience - 10.0, 0.016);
            Assert.False(pace.HasTime);
            Run(16.0, 0.016);
            Assert.True(pace.HasTime);
        }
    }

    private void Run(double length, double seconds, double rate = 60.0)
    {
        for (double t = 0.0; t < length; t += seconds)
            pace.Add(seconds, rate);
    }
}
