/*
 * Opens the developers' scenes and works their tools through simulated taps, button clicks and
 * typed text, then checks the state of the tools and the error log. Other tests use a tool without
 * a scene, such as the console, the singleton creator, the web probe and the build note. Since
 * input and destruction take effect over frames, most steps are followed by a few Headless frames
 * before anything is checked. Buttons lists what an ObjectBrowser offers, and TapUi turns a place
 * on the screen layout into a tap.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Balance;
using Engine;
using Engine.Tests;
using Quorvi.Utils.DevTools;
using Xunit;

namespace Game.Tests;

/// <summary>The developers' own scenes and the tools in them.</summary>
public sealed class TestSceneTests : GameTest
{
    /// <summary>The taps also press the buttons that <see cref="DevGui"/> draws.</summary>
    [Theory]
    [InlineData("Models")]
    [InlineData("Trials")]
    [InlineData("Utilities")]
    public void WhateverIsTappedTheLogStaysClean(string scene)
    {
        DevGui.Enabled = true;
        GameScenes.Open(scene);
        Headless.Run(1);
        Assert.Equal(scene, Scenes.Active!.Name);
        // A tap can bring up new buttons, so later rounds over the same grid can reach what an
        // earlier one opened.
        for (int round = 0; round < 3; round++)
        {
            for (float y = 20f; y < Screen.Height; y += 40f)
            {
                for (float x = 30f; x < Screen.Width; x += 80f)
                {
                    InputFeed.Tap(new Vector2(x, y));
                    Headless.Frames(3);
                }
            }
        }
        Assert.Equal("", Log.LastError);
    }

    [Fact]
    public void EveryTrialCanBeOpenedAndItsMethodsCalled()
    {
        DevGui.Enabled = true;
        GameScenes.Open(TrialScene.SceneName);
        Headless.Run(0.5);
        ObjectBrowser browser = World.One<ObjectBrowser>()!;
        // The names are copied before the first click, because opening a trial replaces the
        // buttons in the browser.
        List<string> trials = [.. Buttons<Button>(browser)];
        Assert.Equal(11, trials.Count);
        foreach (string trial in trials)
        {
            Assert.True(Button.Find(trial)!.Click());
            Headless.Frames(2);
            // Buttons leaves out Back, so the trial stays open until its methods have been called
            // and Back is clicked below.
            foreach (string action in Buttons<ActionButton>(browser))
                Assert.True(Button.Find(action)!.Click());
            Headless.Run(0.3);
            Assert.True(Button.Find("Back")!.Click());
            Headless.Frames(2);
        }
        Assert.Equal("", Log.LastError);
        DataViewer tables = World.One<DataViewer>()!;
        Assert.Equal((23, 25, 5), (tables.ascendUpgrades.Length, tables.basicUpgrades.Length, tables.skillData.Length));
        var economy = new Economy();
        // Entry 1 carries the price of levels 1 and 2 together, so totalCost is a running sum and
        // not the price of one level.
        Assert.Equal(economy.LevelPrice(part: 1, level: 1) + economy.LevelPrice(part: 1, level: 2), tables.basicUpgrades[(int)BasicUpgradeType.Engine].data[1].totalCost.GetValue());
    }

    [Fact]
    public void AValueThatIsTypedCountsFromTheNextFrame()
    {
        GameScenes.Open(TrialScene.SceneName);
        Headless.Run(0.5);
        Button.Find(nameof(TestAscendCalculator))!.Click();
        Headless.Frames(2);
        TextField opponent = World.All<TextField>(includeInactive: false).Find(static field => field.Object.Name == "Field opponent")!;
        TestAscendCalculator trial = World.One<TestAscendCalculator>()!;
        // The stage changes between 19 and 20 and has reached 2 by 59. A text that is no number
        // leaves the last stage in place.
        foreach ((string typed, int stage) in new[] { ("19", 0), ("20", 1), ("59", 2), ("many", 2) })
        {
            opponent.Focus();
            opponent.Text = typed;
            opponent.Submit();
            Headless.Frames(2);
            Assert.Equal(stage, trial.stage);
        }
    }

    [Fact]
    public void TheConsoleKeepsTheLatestAndIsCleared()
    {
        DevGui.Enabled = true;
        // This logs 121 entries, numbered 0 to 120. The console holds 120 with the newest first,
        // so entry 0 drops out and entry 1 is last.
        for (int i = 0; i <= 120; i++)
            Logger.Log("entry " + i);
        Logger console = Logger.Instance!;
        Assert.Equal(120, console.Infos.Count);
        Assert.EndsWith("entry 120", console.Infos[0].info);
        Assert.EndsWith("entry 1", console.Infos[^1].info);
        // The console's button has to be drawn before it can be tapped.
        Headless.Frames(2);
        // The button in the lower right corner shows the console. The console's own buttons are at its top.
        TapUi(700f, 1336f);
        Assert.True(console.Shown);
        TapUi(490f, 36f);
        Assert.Empty(console.Infos);
        TapUi(360f, 36f);
        Assert.False(console.Shown);
    }

    [Fact]
    public void ToolsCreateTheirOnlyInstance()
    {
        // An empty label is replaced by a fixed text in the object's name.
        Assert.Equal("(singleton)(generated)  NOT NAMED INSTANCE", Creator.CreateInstance<CreatorExample>("CreatorExample", "", dontDestroy: false)!.Object.Name);
        Assert.Equal("(singleton)(generated) Taps", Creator.CreateInstance<ShowTaps>("", "Taps", dontDestroy: false)!.Object.Name);
        // A component name that doesn't exist gives null, whereas the empty one above is accepted.
        Assert.Null(Creator.CreateInstance<ShowTaps>("nothing such", "Taps", dontDestroy: false));
        Lamp lamp = Lamp.Instance!;
        // The first access creates the lamp and the second must return the same one.
        Assert.Same(lamp, Lamp.Instance);
        Assert.Single(World.All<Lamp>());
        lamp.Object.Destroy();
        // Destruction needs frames to take effect. Afterwards Instance stays null and doesn't
        // create a second lamp.
        Headless.Frames(2);
        Assert.Null(Lamp.Instance);
    }

    /// <summary>Asking again before the first answer comes starts no second probe.</summary>
    [Fact]
    public void TheWebIsProbedEveryFiveSeconds()
    {
        // The fake web starts without the page, so the first probe ends as NotConnected.
        var web = new FakeWeb();
        List<EPingReturnType> told = [];
        Pinger.onPing += told.Add;
        // Both questions are asked before an answer can come. The single entry in told further
        // down shows that they share one probe.
        Assert.Equal([EPingReturnType.NotStarted, EPingReturnType.NotStarted], new[] { Pinger.IsConnected, Pinger.IsConnected });
        web.Run(1);
        Assert.Equal([EPingReturnType.NotConnected], told);
        web.Pages["https://passinglane.example/"] = "here";
        // Nothing asks Pinger in between, so the second answer comes from its own repeated probe,
        // which now finds the page.
        Headless.Run(4.5);
        web.Run(1);
        Assert.Equal([EPingReturnType.NotConnected, EPingReturnType.Connected], told);
        Assert.Equal(EPingReturnType.Connected, Pinger.IsConnected);
    }

    [Fact]
    public void TheNoteOfABuildIsShown()
    {
        // The folder is static and outlives this test, so it is put back in the finally block even
        // when an assertion fails.
        string usual = Assets.Folder;
        using var folder = new TempFolder();
        Directory.CreateDirectory(folder["documents"]);
        try
        {
            Assets.Folder = folder.Path;
            new SceneObject("Before").Add<BuildData>();
            Assert.StartsWith("Not yet builded.", BuildData.BuildTime);
            BuildData.CreateFile("build 7");
            // The note is read when the component is added, so a second object is needed to pick
            // up the new text.
            new SceneObject("After").Add<BuildData>();
            Assert.Equal("build 7", BuildData.BuildTime);
        }
        finally
        {
            Assets.Folder = usual;
        }
    }

    [Fact]
    public void ATapIsMarkedForTwoSeconds()
    {
        GameScenes.Open(UtilityScene.SceneName);
        Headless.Run(0.5);
        ShowTapsTapWorker marker = World.All<ShowTapsTapWorker>().Find(static one => one.indexInCollection == 0)!;
        // An unused marker is parked at (2000, 2000, 2000), and it must return there once its time
        // is over.
        Assert.Equal(new Vector3(2000f), marker.Transform.Position);
        InputFeed.Tap(new Vector2(270f, 480f));
        Headless.Run(1);
        Camera camera = Camera.Main!;
        // The marker's world position is projected back to the screen, where it has to match the
        // tapped pixel at depth 10.
        Vector3 seen = camera.WorldToScreen(marker.Transform.Position, bent: false);
        Assert.True(Vector3.Distance(new Vector3(270f, 480f, 10f), seen) < 0.1f, $"The marker is at {seen}.");
        // After one of its two seconds the marker has faded to about half.
        Assert.InRange(marker.Object.Need<Sprite>().Color.A, 0.45f, 0.55f);
        // This makes 2.2 seconds in all, just past the marker's lifetime.
        Headless.Run(1.2);
        Assert.Equal(new Vector3(2000f), marker.Transform.Position);
    }

    [Fact]
    public void TheModelSceneSwitchesThroughItsModelsAndTheirParts()
    {
        GameScenes.Open(ModelScene.SceneName);
        Headless.Run(0.5);
        MaterialAndModelSwapper swapper = World.One<MaterialAndModelSwapper>()!;
        // Two steps lead from part 0 to part 2, and only the chosen part stays visible.
        swapper.CycleSubObject();
        swapper.CycleSubObject();
        Assert.Equal([false, false, true], swapper.currentObject!.subObjects.Select(static one => one.Active));
        // The next model is cut to two parts while part 2 is selected. Keeping that index would
        // run past the end, so changing the model has to start again at part 0.
        swapper.objects[1].subObjects = swapper.objects[1].subObjects[..2];
        swapper.CycleObject();
        Assert.Equal((1, 0), (swapper.objectIndex, swapper.subObjectIndex));
        swapper.CycleObject();
        // From model 1 the steps go to 2 and then wrap round to 0.
        swapper.CycleObject();
        Assert.Equal([true, false, false], swapper.objects.Select(static one => one.mainObject.Active));
        swapper.CycleSubstitutionMaterial();
        Assert.True(swapper.currentObject!.renderer!.Material.IsGold);
        MotionControl motion = World.One<MotionControl>()!;
        // The slider's fraction is cut off, not rounded: 7.9 becomes 7.
        motion.sampleCountSlider.Value = 7.9f;
        Assert.Equal((7, "SAMPLE: 7"), (motion.motion.sampleCount, motion.sampleCountValue.Text));
    }

    private static IEnumerable<string> Buttons<T>(ObjectBrowser browser)
        where T : Button
    {
        List<T> buttons = [];
        browser.Object.CollectInChildren(buttons);
        return [.. buttons.Select(static button => button.Object.Name).Where(static name => name != "Back")];
    }

    private static void TapUi(float x, float y)
    {
        // Callers measure y from the top in layout units, while taps are measured from the bottom
        // in pixels, hence the flip and the scaling.
        InputFeed.Tap(new Vector2(x, Screen.UiSize.Y - y) * Screen.PixelsPerUnit);
        Headless.Frames(3);
    }

    private sealed class Lamp : Singleton<Lamp>;
}
