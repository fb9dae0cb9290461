/*
 * Pins down when the engine calls its components, and in which order. Diary and Told write a line
 * for each call into one shared list, and Read returns these lines and empties it, so an early
 * Read throws away what the setup wrote. Tests build objects, advance frames with Headless and
 * compare the text. Others cover destruction, templates, faults, calls from other threads,
 * transforms and rectangles of the user interface.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Threading;
using Xunit;
using static Engine.Life;

namespace Engine.Tests;

public class LifeCycleTests : EngineTest
{
    [Fact]
    public void StepsRunByOrderNumberThenByAge()
    {
        var a = new SceneObject("a").Add<Diary>();
        new SceneObject("b").Add<Diary>();
        new SceneObject("early").Add<EarlyDiary>();
        Assert.Equal("a.created a.enabled b.created b.enabled early.created early.enabled", Read());

        Headless.Frames(1);
        // Start goes by age alone, so the early component comes last there. Steps and after-steps
        // go by order number first.
        Assert.Equal("a.start b.start early.start early.step a.step b.step early.after a.after b.after", Read());

        // A component that was switched off and on again keeps its place in the order.
        a.Enabled = false;
        Headless.Frames(1);
        a.Enabled = true;
        Read();
        Headless.Frames(1);
        Assert.Equal("early.step a.step b.step early.after a.after b.after", Read());
    }

    /// <summary>The order that docs/frame.md tells.</summary>
    [Fact]
    public void AFrameHasOneOrder()
    {
        static IEnumerator<Wait> Routine()
        {
            // The routine pauses before it writes, so its line shows when the frame resumes it.
            yield return null;
            Lines.Add("routine");
        }

        static IEnumerator Next(Scene scene)
        {
            new SceneObject("next").Add<Diary>();
            yield break;
        }

        var old = new SceneObject("old").Add<Diary>();
        old.Object.Add<Ticking>();
        old.StartRoutine(Routine());
        // The tween is far shorter than the frame and jumps straight to its end, which gives
        // "tween1".
        Tween.Run(old, 0.001, t => Lines.Add("tween" + t));
        Loop.Post(static () => Lines.Add("posted"));
        Loop.Draw = static () => Lines.Add("picture");
        Scenes.Register("next", Next);
        // Loading only makes a request. The old scene lives through the whole frame and goes after
        // the picture, before the new one is built.
        Scenes.Load("next");
        Read();
        // At fifty fixed steps a second, 0.02 seconds hold exactly one.
        Headless.Frames(1, 0.02);
        Assert.Equal(
            "posted old.start fixed old.step tween1 routine old.after picture old.disabled old.destroyed next.created next.enabled",
            Read());
    }

    [Fact]
    public void AComponentWakesOnlyOnceItsObjectIsFirstActive()
    {
        var parent = new SceneObject("parent") { Active = false };
        var child = new SceneObject("child", parent.Transform).Add<Diary>();
        Headless.Frames(1);
        Assert.Equal("", Read());
        // A lookup finds the component even though it hasn't woken yet.
        Assert.Same(child, World.One<Diary>());

        parent.Active = true;
        Assert.Equal("child.created child.enabled", Read());
        // Switching off and on repeats enabled, but never created.
        parent.Active = false;
        parent.Active = true;
        Assert.Equal("child.disabled child.enabled", Read());
        Headless.Frames(1);
        Assert.Equal("child.start child.step child.after", Read());
    }

    [Fact]
    public void AStepThatHidesItsOwnObjectStillFinishes()
    {
        var d = new SceneObject("d").Add<Diary>();
        bool finished = false;
        d.Also = what =>
        {
            if (what != "step")
                return;
            // Hiding the object doesn't cut off the running step, but the after-step of the same
            // frame is skipped.
            d.Object.Active = false;
            finished = true;
        };
        Headless.Frames(2);
        Assert.True(finished);
        Assert.Equal("d.created d.enabled d.start d.step d.disabled", Read());
    }

    [Fact]
    public void WhatIsDestroyedIsAbsentAtOnceAndEndsWithTheFrame()
    {
        var root = new SceneObject("root").Add<Diary>();
        var child = new SceneObject("child", root.Transform).Add<Diary>();
        Headless.Frames(1);
        Read();

        root.Object.Destroy();
        Assert.False(Alive(root));
        Assert.False(Alive(child));
        Assert.False(Alive(child.Object));
        Assert.Null(World.One<Diary>());
        Assert.Null(World.FindObject("child"));
        // Lookups miss the objects at once, while the calls to disabled and destroyed wait for the
        // end of the frame, parent before child.
        Assert.Equal("", Read());

        Headless.Frames(1);
        Assert.Equal("root.disabled root.destroyed child.disabled child.destroyed", Read());
    }

    /// <summary>If the engine kept a reference to one component, that would hold its whole scene in memory.</summary>
    [Fact]
    public void NothingKeepsADestroyedComponentInMemory()
    {
        // Without inlining, the local variable is gone when the method returns. Otherwise it could
        // keep the component alive during the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Live()
        {
            var thing = new SceneObject("thing").Add<Plain>();
            Assert.Same(thing, World.One<Plain>());
            thing.Object.Destroy();
            return new WeakReference(thing);
        }

        WeakReference thing = Live();
        Headless.Frames(1);
        GC.Collect();
        Assert.False(thing.IsAlive);
    }

    [Fact]
    public void ACopyIsBuiltWholeBeforeItWakes()
    {
        var seen = new List<bool>();
        var template = new Template<Diary>("pair", parent =>
        {
            var first = new SceneObject("first", parent).Add<Diary>();
            Diary second = null!;
            // Records on each call whether the second part exists already. Waking the first part
            // during the build would add a false.
            first.Also = _ => seen.Add(second != null!);
            second = new SceneObject("second", first.Transform).Add<Diary>();
            return first;
        });
        Diary copy = template.Create();
        Diary other = template.Create();
        Assert.NotSame(copy.Transform.GetChild(0), other.Transform.GetChild(0));
        Assert.DoesNotContain(false, seen);
        Assert.StartsWith("first.created first.enabled second.created", Read());
    }

    [Fact]
    public void AFaultInOneComponentLeavesTheOthersRunning()
    {
        // The faulty object is older, so it steps first and the good one has to run after the
        // exception.
        new SceneObject("bad").Add<Diary>().Also = what =>
        {
            if (what == "step")
                throw new System.InvalidOperationException("boom");
        };
        new SceneObject("good").Add<Diary>();
        Headless.Frames(1);
        Assert.Contains("good.step", Lines);
        Assert.Equal(1, Log.Errors);
        Assert.Contains("'bad'", Log.LastError);
    }

    [Fact]
    public void PauseAndQuitReachSceneComponentsBeforeSurvivorsAndFocusOnlyAfterALoss()
    {
        // The survivor is older, yet the component of the scene must be told first.
        var survivor = new SceneObject("survivor").Add<Told>();
        survivor.Object.Survive();
        new SceneObject("scene").Add<Told>();
        // No focus has been lost yet, so this call leaves no line.
        Loop.SetFocus(true);
        Loop.SetFocus(false);
        Loop.SetFocus(true);
        Loop.SetPaused(true);
        int frame = Clock.FrameCount;
        Headless.Frames(3);
        Assert.Equal(frame, Clock.FrameCount);
        Loop.SetPaused(false);
        Loop.Quit();
        Assert.Equal("scene:focusFalse survivor:focusFalse scene:focusTrue survivor:focusTrue scene:pauseTrue survivor:pauseTrue "
            + "scene:pauseFalse survivor:pauseFalse scene:quit survivor:quit", Read());
    }

    [Fact]
    public void TransformsFollowTheirParentsAndTurnAsTheAxesSay()
    {
        var parent = new SceneObject("parent").Transform;
        var child = new SceneObject("child", parent).Transform;
        child.LocalPosition = new Vector3(0, 0, 2);
        parent.LocalEulerAngles = new Vector3(0, 90, 0);
        // A quarter turn about the y axis carries forward, +z, to +x. The next ones take +z down
        // to -y and +x up to +y.
        Close(new Vector3(2, 0, 0), child.Position);
        parent.LocalEulerAngles = new Vector3(90, 0, 0);
        Close(new Vector3(0, -2, 0), child.Position);
        parent.LocalEulerAngles = new Vector3(0, 0, 90);
        Close(Vector3.UnitY, parent.Right);

        parent.LocalEulerAngles = new Vector3(20, 130, 300);
        Close(new Vector3(20, 130, 300), parent.LocalEulerAngles, 0.01f);
        Vector3 before = child.Position;
        // Leaving the parent keeps the place in the world, so the local position has to change.
        child.SetParent(null);
        Close(before, child.Position);
        child.LookAt(before + new Vector3(3, 0, 0));
        Close(Vector3.UnitX, child.Forward);
    }

    [Fact]
    public void ACallThatPostsItselfAgainRunsOnceAFrame()
    {
        int runs = 0;
        void TryAgain()
        {
            runs++;
            // The new call waits for the next frame. If the queue ran until it was empty, this
            // frame would never end.
            Loop.Post(TryAgain);
        }

        Loop.Post(TryAgain);
        Headless.Frames(3);
        Assert.Equal(3, runs);
    }

    /// <summary>Quitting saves the game. In the middle of a frame, a purchase may be paid, but not delivered yet.</summary>
    [Fact]
    public void QuittingFromAnotherThreadWaitsForTheEndOfTheFrame()
    {
        new SceneObject("told").Add<Told>();
        var other = new Thread(Loop.Quit);
        new SceneObject("diary").Add<Diary>().Also = what =>
        {
            if (what != "step")
                return;
            other.Start();
            // Quit blocks its own thread while the frame runs, so that thread is still waiting
            // after 50 milliseconds.
            Assert.False(other.Join(50));
        };
        Read();
        Headless.Frames(1);
        other.Join();
        Assert.Equal("diary.start diary.step diary.after told:quit", Read());
        // An exception inside a step is logged and not passed on. Without this check, the failed
        // assertion above would go unnoticed.
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void RectanglesFollowTheWindowAndKnowTheirSizeAtOnce()
    {
        var root = SceneObject.Ui("root").Rect.Fill();
        var bar = SceneObject.Ui("bar", root).Rect;
        bar.AnchorMin = new Vector2(0, 1);
        bar.AnchorMax = new Vector2(1, 1);
        bar.Pivot = new Vector2(0.5f, 1f);
        bar.SizeDelta = new Vector2(-24, 80);
        bar.AnchoredPosition = new Vector2(0, -12);
        // The bar spans the width of 768 less 24. Its two y anchors are equal, so the height is
        // just the 80.
        Assert.Equal(new Vector2(744, 80), bar.Size);
        float top = root.Size.Y;
        // The bar begins 12 below the upper edge and ends at 92, so 20 lies inside and 5 above it.
        Assert.True(bar.Contains(root.Position is var p ? new Vector2(p.X, p.Y + (top / 2) - 20) : default));
        Assert.False(bar.Contains(new Vector2(root.Position.X, root.Position.Y + (top / 2) - 5)));

        Vector3 corner = bar.ToWorld(new Vector3(bar.Min, 0f));
        // Moving the pivot must not move the rectangle, so the corner stays where it was.
        bar.MovePivot(new Vector2(0.5f));
        Close(corner, bar.ToWorld(new Vector3(bar.Min, 0f)));

        // The width stays 768 units, and the height follows the shape of the window: 768 × 800 /
        // 600 = 1024.
        Screen.Resize(600, 800);
        Assert.Equal(1024f, root.Size.Y, 0.01f);
        Assert.Equal(744f, bar.Size.X, 0.01f);
    }

    private static void Close(Vector3 expected, Vector3 actual, float slack = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) < slack, $"expected {expected}, got {actual}");

    private sealed class Ticking : Component
    {
        protected internal override void OnFixedStep() => Diary.Lines.Add("fixed");
    }

    /// <summary>
    /// Writes into the same list as Diary, so that the order between the two kinds can be compared.
    /// </summary>
    private sealed class Told : Component
    {
        protected internal override void OnPaused(bool paused) => Diary.Lines.Add(Object.Name + ":pause" + paused);

        protected internal override void OnFocus(bool focused) => Diary.Lines.Add(Object.Name + ":focus" + focused);

        protected internal override void OnQuit() => Diary.Lines.Add(Object.Name + ":quit");
    }
}
