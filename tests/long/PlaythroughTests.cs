using Balance;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Lets a simulated player play the real race, without a window and on a simulated clock.</summary>
public class PlaythroughTests : GameTest
{
    [Fact]
    public void TwoHoursOfPlayBringStagesPartsDefeatsAndNoError()
    {
        var journey = Playthrough.Play(Habits.Active, seed: 2, minutes: 120);

        Assert.Equal("", Log.LastError);
        Assert.InRange(journey.Reached(51), 45, 110);
        Assert.InRange(journey.LostFights, 1, 40);
        Assert.InRange(journey.Parts.Count, 12, 25);
        // The balance tool shows the exact figures. This only finds a stage at which players get stuck.
        Assert.InRange(journey.LongestStage, 0, 40);
    }
}
