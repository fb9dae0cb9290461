using System.Collections.Generic;
using Xunit;

namespace Engine.Tests;

public sealed class MissedFramesTests : EngineTest
{
    /// <summary>A usual frame is never replaced, and a gap counts in full: as many usual frames, and a last one that is hardly longer.</summary>
    [Theory]
    [InlineData(0.05, 60, 1)]
    [InlineData(3.0, 60, 179)]
    [InlineData(3.0, 15, 44)]
    public void ACoveredGameMakesUpForTheTimeBetweenItsTurns(double gap, int rate, int frames)
    {
        // The real clock cuts long frames, a stepped one doesn't.
        Loop.Reset();
        Screen.TargetFrameRate = rate;
        List<float> lengths = new SceneObject("Watch").Add<Watch>().Lengths;
        Loop.Frame(MissedFrames.MakeUp(gap));
        Assert.InRange(lengths.Count, frames, frames + 1);
        Assert.Equal(gap, Clock.TimeAsDouble, 3);
        Assert.All(lengths, length => Assert.InRange(length, 0f, gap < 0.1 ? 0.05f : 1.51f / rate));
    }

    [Fact]
    public void NoMissedFrameRunsAfterTheGameHasEnded()
    {
        Watch watch = new SceneObject("Watch").Add<Watch>();
        watch.Last = 5;
        MissedFrames.MakeUp(3.0);
        Assert.Equal(5, watch.Lengths.Count);
    }

    private sealed class Watch : Component
    {
        public int Last { get; set; }

        public List<float> Lengths { get; } = [];

        protected internal override void OnStep()
        {
            Lengths.Add(Clock.DeltaTime);
            if (Lengths.Count == Last)
                Loop.Quit();
        }
    }
}
