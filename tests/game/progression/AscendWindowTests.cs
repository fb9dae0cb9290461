using Engine;
using SkiaSharp;
using Xunit;

namespace Game.Tests;

/// <summary>The windows around an ascend, with their picture of the car on its way into the sun.</summary>
public sealed class AscendWindowTests : RaceTest
{
    private static AscendPaneController Pane => SkillItemsController.instance!.ascendPane!;

    /// <summary>While another window covers the game, it doesn't draw. Then the last picture is only drawn when it is needed.</summary>
    [Fact]
    public void TheSunsetStaysUntilTheNextRunBeginsEvenIfTheWindowWasCovered()
    {
        using var offscreen = new Offscreen();
        Screen.Resize(90, 160);
        OpenRace();
        Pane.Show(force: true);
        Headless.Frames(2);
        offscreen.IsBlind = true;
        Pane.TakeOff();
        RunUntil(static () => World.One<ReloadBlend>() != null, 3);
        using SKBitmap picture = offscreen.Read();
        SKColor road = picture.GetPixel(45, 50);
        Assert.True(road.Red > road.Blue, road.ToString());
    }
}
