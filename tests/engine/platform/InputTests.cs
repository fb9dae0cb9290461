/*
 * Feeds touches and keys into InputFeed and checks what Input shows the game after each
 * Loop.Frame. Events that arrive between two frames wait in a queue, so that the game sees a click
 * begin in one frame and end in a later one. Phases runs some frames and writes each as a short
 * text, in which the number is the x of the touch. The state is shared by the whole program, so
 * the constructor resets it before each test.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class InputTests
{
    public InputTests() => Loop.Reset();

    [Fact]
    public void AQuickClickIsSeenPressedAndOnceMoreWhenItEnds()
    {
        InputFeed.Tap(new Vector2(10, 20));
        InputFeed.Tap(new Vector2(30, 40));
        // The second click waits for the first: it begins in the frame in which the first one
        // ends.
        Assert.Equal(["Began 10", "Ended 10, Began 30", "Ended 30", "-"], Phases(4));
    }

    [Fact]
    public void ATouchThatBeginsWhileItIsDownEndsTheOldOneFirst()
    {
        InputFeed.Touch(0, TouchPhase.Began, new Vector2(10, 0));
        InputFeed.Tap(new Vector2(20, 0));
        Assert.Equal(["Began 10", "Ended 10, Began 20", "Ended 20", "-"], Phases(4));
        InputFeed.Touch(0, TouchPhase.Began, new Vector2(30, 0));
        Assert.Equal(["Began 30", "Still 30"], Phases(2));
        InputFeed.Tap(new Vector2(40, 0));
        // The end of the touch at 30 arrives late, when the touch at 40 is already over.
        InputFeed.Touch(0, TouchPhase.Moved, new Vector2(35, 0));
        InputFeed.Touch(0, TouchPhase.Ended, new Vector2(35, 0));
        InputFeed.Tap(new Vector2(50, 0));
        // The late events are dropped. The old touch ends at 30, not at 35, and the touch at 40
        // isn't disturbed.
        Assert.Equal(["Ended 30, Began 40", "Ended 40, Began 50", "Ended 50", "-"], Phases(4));
    }

    /// <summary>A quick player makes at most 10 clicks during a frame of half a second, an auto clicker many more.</summary>
    /// <param name="clicks">How many clicks arrive in one frame, each one pixel to the right of the last one.</param>
    /// <param name="taken">The places of the clicks that the game gets.</param>
    [Theory]
    [InlineData(16, "1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16")]
    [InlineData(60, "1 46 47 48 49 50 51 52 53 54 55 56 57 58 59 60")]
    public void OnlyTheNewestClicksOfTheMouseWait(int clicks, string taken)
    {
        // A finger with another id is held during the clicks and lifted halfway. Its beginning and
        // end must come through even when the clicks around them are dropped.
        InputFeed.Touch(1, TouchPhase.Began, default);
        for (int i = 1; i <= clicks; i++)
        {
            InputFeed.Tap(new Vector2(i, 0));
            if (i == clicks / 2)
                InputFeed.Touch(1, TouchPhase.Ended, default);
        }
        var seen = new List<Touch>();
        // Sixteen clicks take 17 frames, because each begins as the one before ends and the last
        // needs a frame to end. Of 60 clicks the first and the newest 15 are left, which is 16
        // again.
        for (int frame = 0; frame < 17; frame++)
        {
            Loop.Frame(0.01);
            seen.AddRange(Input.Touches);
        }
        foreach (TouchPhase phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            Assert.Equal(taken, string.Join(" ", seen.Where(touch => touch.Id == 0 && touch.Phase == phase).Select(static touch => touch.Position.X)));
            Assert.Single(seen, touch => touch.Id == 1 && touch.Phase == phase);
        }
        Assert.Equal(["-"], Phases(1));
    }

    [Fact]
    public void ADragReportsItsWayAndEndsWhereItWasLifted()
    {
        InputFeed.Touch(0, TouchPhase.Began, new Vector2(10, 0));
        Assert.Equal(["Began 10", "Still 10"], Phases(2));
        InputFeed.Touch(0, TouchPhase.Moved, new Vector2(15, 0));
        InputFeed.Touch(0, TouchPhase.Moved, new Vector2(22, 0));
        Loop.Frame(0.01);
        // Both moves fall into one frame and are joined: the way is 22 - 10 = 12, counted from the
        // place in the last frame.
        Assert.Equal(new Touch(0, new Vector2(22, 0), new Vector2(12, 0), TouchPhase.Moved), Input.GetTouch(0));
        InputFeed.Touch(0, TouchPhase.Ended, new Vector2(25, 0));
        // No move to 25 was reported, so the place has to come from the end itself.
        Assert.Equal(["Ended 25", "-"], Phases(2));
    }

    [Fact]
    public void OnlyTheFirstCallOfUseBackGetsTheBackKey()
    {
        InputFeed.Press(Key.Back);
        Loop.Frame(0.01);
        Assert.True(Input.UseBack());
        Assert.False(Input.UseBack());
        // A press lasts for one frame, so the next one clears it.
        Loop.Frame(0.01);
        Assert.False(Input.BackPressed);
    }

    private static List<string> Phases(int frames)
    {
        var seen = new List<string>();
        for (int i = 0; i < frames; i++)
        {
            Loop.Frame(0.01);
            seen.Add(Input.TouchCount == 0 ? "-" : string.Join(", ", Input.Touches.Select(static touch => $"{touch.Phase} {touch.Position.X}")));
        }
        return seen;
    }
}
