/*
 * Opens windows that draw a car into a render target, and checks when that target appears and when
 * it is disposed. Windows() pairs a popup with the action that opens it. The tests pick the pairs
 * by index, so the order of that list is part of their data. Drawn looks at the active cameras, so
 * a picture counts for as long as a camera draws into it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>Windows with a picture of the player's car. The picture is there as long as its window can be seen, and no longer.</summary>
public sealed class WindowPictureTests : RaceTest
{
    private static readonly Tournament cup = new() { competitionKey = TournamentManager.stageKey, name = "" };

    /// <summary>
    /// xUnit makes a new instance for every case, so every window is tested in a freshly opened
    /// race. Windows() needs that race, because it reads the popups from live scene objects.
    /// </summary>
    public WindowPictureTests()
    {
        OpenRace();
        Headless.Run(1);
    }

    private static GUIController Gui => GUIController.instance;

    /// <summary>The pictures into which a camera draws, except those of the race itself.</summary>
    private static List<RenderTarget> Drawn => [.. World.All<Camera>(includeInactive: false).Select(static camera => camera.Target).OfType<RenderTarget>()];

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void APictureStaysUntilItsWindowHasFaded(int window)
    {
        (Popup popup, Action open) = Windows()[window];
        open();
        Headless.Run(3);
        RenderTarget picture = Assert.Single(Drawn);
        popup.Close();
        // A tenth of a second is less than the fade takes, so the camera must still draw into the
        // very same target.
        Headless.Run(0.1);
        Assert.Same(picture, Assert.Single(Drawn));

        // Most windows open again at once, before they have faded.
        open();
        Headless.Run(3);
        RenderTarget second = Assert.Single(Drawn);
        Assert.False(second.IsDisposed);

        popup.Close();
        Headless.Run(1);
        Assert.Empty(Drawn);
        Assert.True(picture.IsDisposed && second.IsDisposed);
    }

    [Fact]
    public void TheNextWindowHasItsOwnPictureWhileTheLastOneFades()
    {
        List<(Popup Popup, Action Open)> windows = Windows();
        // The numbers are indices into Windows(): the ascend reward followed by the ascend pane,
        // then the active tournament followed by the finished one.
        foreach ((int first, int second) in new[] { (1, 0), (3, 4) })
        {
            windows[first].Open();
            Headless.Run(3);
            RenderTarget old = Assert.Single(Drawn);
            windows[first].Popup.Close();
            windows[second].Open();
            // After three frames the first window is still fading and needs its target. Three
            // seconds later Assert.Single allows the second window's picture and no other.
            Headless.Frames(3);
            Assert.False(old.IsDisposed);
            Headless.Run(3);
            Assert.False(Assert.Single(Drawn).IsDisposed);
            windows[second].Popup.Close();
            Headless.Run(1);
            Assert.Empty(Drawn);
            Assert.True(old.IsDisposed);
        }
    }

    [Fact]
    public void ANewRaceLeavesNoPictureOfTheOldOneBehind()
    {
        List<RenderTarget> old = [];
        foreach (int window in new[] { 0, 4 })
        {
            // The list is built again in each pass, since the pass before has loaded another race
            // with its own popups.
            Windows()[window].Open();
            Headless.Run(3);
            old.AddRange(Drawn);
            ReloadBlend.LoadRace();
            RunUntil(static () => World.One<ReloadBlend>() == null && GameManager.initDone, 20);
            Assert.Empty(Drawn);
        }
        // Two entries are expected, so this also proves that each of the two windows had exactly
        // one picture.
        Assert.Equal([true, true], old.Select(static picture => picture.IsDisposed));
    }

    private static List<(Popup Popup, Action Open)> Windows()
    {
        AscendPaneController pane = SkillItemsController.instance!.ascendPane!;
        return
        [
            (pane, () => pane.Show(force: false)),
            (Race.ascendReward!, Race.ascendReward!.Show),
            (Gui.startTournamentPopup, () => Gui.startTournamentPopup.Show(cup, isOpen: true)),
            (Gui.activeTournamentPopup, () => Gui.activeTournamentPopup.Show(cup)),
            (Gui.finishTournamentPopup, () => Gui.finishTournamentPopup.Show(cup, position: 1, value: 0.0, drivers: 2, [])),
        ];
    }
}
