using Balance;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Lets simulated people play the real race, window and clock apart.</summary>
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
        // The exact figures are for the balance tool; here a wall would show that no player gets over.
        Assert.InRange(journey.LongestStage, 0, 40);
    }
}
