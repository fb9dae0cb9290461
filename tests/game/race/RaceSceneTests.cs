using Engine;
using Xunit;

namespace Game.Tests;

public class RaceSceneTests : RaceTest
{
    [Fact]
    public void ANewPlayerRacesThroughTheFirstStage()
    {
        OpenRace();
        Assert.Equal(1, StageNumber);
        Assert.Equal(20, Queue.Count);
        Assert.True(Headless.Run(30, () => Queue[0].opponent.numberInStage == 2), "Nobody was overtaken.");
    }
}
