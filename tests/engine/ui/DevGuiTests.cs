/*
 * Checks that developers' tools take the taps and the typing meant for them and leave the rest to
 * the game. Tool and Line draw one control each from OnDevGui, and frames run after the input so
 * that they can react.
 */
using System.Drawing;
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class DevGuiTests : UiTest
{
    /// <summary>A developers' tool covers a part of a game's button.</summary>
    [Theory]
    [InlineData(true, "tool", "game")]
    [InlineData(false, "game", "game")]
    public void AToolTakesItsTapsAndNoOthers(bool enabled, string onTool, string besideIt)
    {
        DevGui.Enabled = enabled;
        // The button fills the left part of the window, below the tool. Tool rectangles count from
        // the top and taps from the bottom, hence 1366 - 50.
        Box<Button>(Root.Transform, 0, 0, 400, 1366).Clicked += () => Lines.Add("game");
        new SceneObject("Tools").Add<Tool>();
        Headless.Frames(2);
        Tap(50, 1366 - 50);
        Assert.Equal(onTool, Read());
        Tap(50, 50);
        Assert.Equal(besideIt, Read());
        // A press that begins or ends beside the tool doesn't count for it.
        Press(50, 1366 - 50);
        Release(50, 700);
        Press(500, 50);
        Release(50, 1366 - 50);
        Assert.DoesNotContain("tool", Read());
        // Two taps within one frame.
        InputFeed.Tap(new Vector2(500, 50));
        InputFeed.Tap(new Vector2(50, 1366 - 50));
        Headless.Frames(3);
        Assert.EndsWith(onTool, Read());
    }

    [Fact]
    public void ATextFieldTakesWhatIsTypedAfterItWasTapped()
    {
        DevGui.Enabled = true;
        Line line = new SceneObject("Line").Add<Line>();
        // Typed without focus, so it must be lost. The same holds after the tap beside the field
        // further down.
        Type("no");
        Tap(50, 1366 - 50);
        Type("42");
        Assert.Equal("42", line.Text);
        InputFeed.Press(Key.Backspace);
        Type("7");
        Tap(300, 300);
        Type("no");
        Assert.Equal("47", line.Text);
        Assert.False(Input.WantsText);
    }

    private static void Type(string text)
    {
        InputFeed.Text(text);
        Headless.Frames(2);
    }

    private sealed class Line : Component
    {
        public string Text { get; private set; } = "";

        protected internal override void OnDevGui() => Text = DevGui.TextField(new RectangleF(0, 0, 100, 100), Text);
    }

    private sealed class Tool : Component
    {
        protected internal override void OnDevGui()
        {
            if (DevGui.Button(new RectangleF(0, 0, 100, 100), "Press"))
                Lines.Add("tool");
        }
    }
}
