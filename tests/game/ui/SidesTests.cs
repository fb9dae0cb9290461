/*
 * Builds a separate set of side buttons over an open race and checks their order, locks, taps and
 * layout. Each test calls Begin before Add, because Add needs the sides that Begin makes. A click
 * on any added button raises the shared count of openings, and Shown reads the visible buttons of
 * the right column back from the scene.
 */
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The buttons at the sides of the race, which open features such as the garage and the guild.</summary>
public sealed class SidesTests : RaceTest
{
    private Sides sides = null!;
    private int opened;

    [Fact]
    public void EntrancesAreShownInTheirOrderAndOnlyForOpenFeatures()
    {
        Begin();
        bool guilds = false;
        // The buttons are added in another order than the expected one, so their places must come
        // from their ids. Only the guild has a condition; null means that a button is always open.
        foreach (string id in (string[])["hud_friends", "hud_guild", "hud_garage", "hud_league"])
            Add(id, id == "hud_guild" ? () => guilds : null);
        Headless.Run(1);
        Assert.Equal("hud_garage hud_league hud_friends", Shown());
        // The button was added while the condition was false. It must appear without another call
        // to Add, so the condition is asked again while the game runs.
        guilds = true;
        Headless.Run(1);
        Assert.Equal("hud_garage hud_league hud_guild hud_friends", Shown());
    }

    [Fact]
    public void ALockedEntranceDoesNotOpenAndABossFightDoesNotHideTheButtons()
    {
        Begin();
        SideButton garage = Add("hud_garage");
        garage.Condition = "Stage 12";
        garage.Click();
        // A click on a locked button opens nothing, and the caption names the condition instead of
        // the feature. An empty condition unlocks it again.
        Assert.Equal((0, "Stage 12"), (opened, garage.Caption.Text));
        garage.Condition = "";
        garage.Click();
        Assert.Equal((1, "Garage"), (opened, garage.Caption.Text));
        GameController.isBossBattle = true;
        Headless.Run(0.5);
        Assert.Equal("hud_garage", Shown());
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        Headless.Run(0.5);
        Assert.Equal("", Shown());
    }

    [Fact]
    public void ATapOnTheCaptionPressesTheButton()
    {
        Begin();
        SideButton garage = Add("hud_garage");
        Headless.Run(0.5);
        Vector3 middle = garage.Caption.Rect.Middle;
        Finger.Tap(new Vector2(middle.X, middle.Y) * Screen.PixelsPerUnit);
        // The tap must reach the button alone. A tap count of 0 shows that it did not also go
        // through to the road.
        Assert.Equal((1, 0), (opened, PlayerDataController.tapCount.Value));
    }

    /// <summary>The skills begin 244 units of the design above the lower edge.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void InALowWindowTheButtonsFillTheRoomAboveTheSkills(int count)
    {
        Screen.Resize(750, 1000);
        Begin();
        SideButton last = null!;
        for (int i = 0; i < count; i++)
            last = Add("hud_friends");
        Headless.Run(1);
        // The lower edge of the last caption, converted from world units to units of the design.
        // It may lie at most 18 units above the skills, which start at 244, and never below that
        // line.
        float low = last.Caption.Rect.ToWorld(new Vector3(last.Caption.Rect.Min, 0f)).Y / Look.Unit;
        Assert.InRange(low, 244f, 262f);
    }

    private void Begin()
    {
        OpenRace();
        sides = Sides.Build(SceneObject.Ui("Display", GUIController.instance.Transform).Filling().Transform);
    }

    /// <summary>
    /// Every button shares the counter, so it tells how often something opened but not which button
    /// did it.
    /// </summary>
    private SideButton Add(string id, System.Func<bool>? isOpen = null) => sides.Add(Side.Right, "garage", id, () => opened++, isOpen);

    private string Shown()
    {
        // The columns are the first children of the sides, in the order of the Side enum, so the
        // enum's value serves as the index.
        Transform column = sides.Transform.GetChild((int)Side.Right);
        return string.Join(' ', Enumerable.Range(0, column.ChildCount).Select(column.GetChild).Where(static t => t.Object.ActiveInTree).Select(static t => t.Object.Name));
    }
}
