/*
 * Checks how a program start is read and carried out: LaunchOptions.Parse turns the arguments into
 * settings and timed steps, Host.Run refuses a wrong scene, and ScriptedCall.Run calls a method by
 * its name. GameRectangle, which places the game in the window, is tested here too. Hatch and
 * Ladder only count their calls, one as a component in the scene and one as a static class.
 */
using System;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class LaunchTests
{
    [Fact]
    public void AScriptIsReadInTheOrderOfItsTimes()
    {
        LaunchOptions options = LaunchOptions.Parse(
            ["--shot", "b.png", "--at", "3", "--shot", "a.png", "--data", "d", "--restore", "r.json", "--tap", "10,20@0.5", "--key", "BACK@3", "--size", "300x600", "https://a.b/?c=d"]);
        Assert.True(options.IsScripted);
        Assert.Equal(("d", "r.json", (300, 600), "https://a.b/?c=d"), (options.Data, options.Restored, options.Size, options.Address));
        // An --at belongs to the shot before it, and a shot without one is taken at second 1. At
        // second 3 the shot stays before the key, as on the line. A tap starts and ends at the
        // same place.
        Assert.Equal(
            [new ScriptStep(ScriptAct.Tap, 0.5, From: new Vector2(10, 20), To: new Vector2(10, 20)), new(ScriptAct.Shot, 1, "a.png"), new(ScriptAct.Shot, 3, "b.png"), new(ScriptAct.Key, 3, "BACK")],
            options.Steps.ToArray());
        Assert.False(LaunchOptions.Parse(["--data", "d"]).IsScripted);
    }

    [Theory]
    [InlineData("--nonsense 1", "--nonsense")]
    [InlineData("--at 3", "--shot")]
    [InlineData("--shot", "needs a value")]
    [InlineData("--data ", "needs a value")]
    [InlineData("--tap 10@2", "100,200")]
    [InlineData("--click Play", "@")]
    [InlineData("--key q@1", "Back")]
    [InlineData("--size big", "540x960")]
    [InlineData("--play -3", "-3")]
    public void AWrongOptionIsNamedInTheError(string line, string named)
    {
        // Splitting "--data " leaves an empty second argument, which has to count as a missing
        // value.
        FormatException e = Assert.Throws<FormatException>(() => LaunchOptions.Parse(line.Split(' ')));
        Assert.Contains(named, e.Message, StringComparison.Ordinal);
    }

    /// <summary>Nothing has begun then: no window, and no change to the saved game.</summary>
    [Fact]
    public void AnUnknownSceneIsAWrongOption()
    {
        bool hasStarted = false;
        // Only "Cars" is known as a scene, so "Nope" has to end the run with exit code 2 before
        // the start callback is called.
        int exit = Host.Run("Test", ["--scene", "Nope", "--shot", "never.png"], static name => name == "Cars", _ => hasStarted = true);
        Assert.Equal((2, false), (exit, hasStarted));
    }

    [Fact]
    public void AScriptCanCallAMethodByItsName()
    {
        Headless.Start();
        // An error left by an earlier test would spoil the exact counts below.
        Log.TakeError();
        Hatch hatch = new SceneObject("Hatch").Add<Hatch>();
        ScriptedCall.Run(new ScriptStep(ScriptAct.Call, 1, "Hatch.Open"));
        Assert.Equal((1, 0), (hatch.Opened, Log.Errors));
        ScriptedCall.Run(new ScriptStep(ScriptAct.Call, 1, "Ladder.Climb"));
        Assert.Equal((1, 0), (Ladder.Climbed, Log.Errors));
        // A name that isn't found is logged as an error and doesn't throw.
        ScriptedCall.Run(new ScriptStep(ScriptAct.Call, 1, "Hatch.Shut"));
        Assert.Equal((1, "At second 1 there is no 'Hatch.Shut' to call."), (Log.Errors, Log.LastError));
    }

    [Theory]
    [InlineData(540, 960, 0, 0, 540, 960)]
    [InlineData(900, 1000, 75, 0, 750, 1000)]
    [InlineData(1920, 1080, 656, 0, 608, 1080)]
    [InlineData(300, 900, 0, 100, 300, 700)]
    public void TheGameStaysBetweenItsNarrowestAndItsWidest(int width, int height, int x, int y, int w, int h)
    {
        GameRectangle place = GameRectangle.Within(width, height);
        // The spare space is split evenly: 900 - 750 leaves 75 on each side, and 900 - 700 leaves
        // 100 above and below. A width of 1080 * 9 / 16 = 607.5 is rounded to 608.
        Assert.Equal(new GameRectangle(x, y, w, h), place);
        // The lower left corner of the game is its zero point. In a window of 300 x 900 it is the
        // window's place (0, 800).
        Assert.Equal(Vector2.Zero, place.FromWindow(new Vector2(x, height - y), height));
    }

    private sealed class Hatch : Component
    {
        public int Opened { get; private set; }

        public void Open() => Opened++;
    }

    private static class Ladder
    {
        /// <summary>
        /// This count is static and lasts for the whole test run, so a second test that climbs
        /// would break the expected 1.
        /// </summary>
        public static int Climbed { get; private set; }

        public static void Climb() => Climbed++;
    }
}
