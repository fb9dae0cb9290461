/*
 * Checks in which frame and in which order routines, delayed and repeated calls and tweens go on.
 * A test starts them on the component host, moves time forward by hand with Headless.Frames or
 * Headless.Run, and compares what was written into Lines meanwhile. Read returns these lines
 * joined by spaces and empties the list, so a second Read shows just what came after the first.
 * The iterators Count and After at the end supply the routines for several tests.
 */
using System;
using System.Collections.Generic;
using Xunit;

namespace Engine.Tests;

public class RoutineTests : EngineTest
{
    private readonly Plain host;

    public RoutineTests() => host = new SceneObject("host").Add<Plain>();

    [Fact]
    public void TheFirstStepRunsInsideTheCallAndTheNextOnALaterFrame()
    {
        host.StartRoutine(Count("a", 3));
        Assert.Equal("a0", Read());
        Headless.Frames(1);
        Assert.Equal("a1", Read());
        // One more frame would do, because the step that writes a2 also leaves the loop and writes
        // a.end. The spare frames show that nothing follows.
        Headless.Frames(5);
        Assert.Equal("a2 a.end", Read());
    }

    [Fact]
    public void RoutinesAndDelayedCallsResumeInTheOrderOfTheirStart()
    {
        host.StartRoutine(Count("a", 3));
        host.CallLater(() => Lines.Add("call"), 0f);
        host.StartRoutine(Count("b", 3));
        Read();
        Headless.Frames(1);
        Assert.Equal("a1 call b1", Read());
    }

    [Fact]
    public void ARoutineStartedInsideAFrameWaitsForTheNextOne()
    {
        var d = new SceneObject("d").Add<Diary>();
        d.Also = what =>
        {
            if (what == "start")
                d.StartRoutine(Count("r", 2));
        };
        Headless.Frames(1);
        Assert.DoesNotContain("r1", Lines);
        Headless.Frames(1);
        Assert.Contains("r1", Lines);
    }

    [Fact]
    public void WaitingForARoutineGoesOnInTheFrameInWhichItEnds()
    {
        IEnumerator<Wait> Outer()
        {
            // The inner routine writes in0 at its start, in1 in the first frame, and in2 and
            // in.end in the second; "outer" must follow there without a third frame.
            yield return host.StartRoutine(Count("in", 3));
            Lines.Add("outer");
        }

        host.StartRoutine(Outer());
        Headless.Frames(1);
        Assert.DoesNotContain("outer", Lines);
        Headless.Frames(1);
        Assert.Equal("in0 in1 in2 in.end outer", Read());
    }

    [Fact]
    public void ScaledWaitsStandStillWithTheGameAndUnscaledOnesRunOn()
    {
        host.StartRoutine(After(Wait.Scaled(1), "scaled"));
        host.StartRoutine(After(Wait.Unscaled(1), "unscaled"));
        Clock.TimeScale = 0f;
        Headless.Run(3);
        Assert.Equal("unscaled", Read());
        Clock.TimeScale = 1f;
        // The 3 seconds at scale 0 count for nothing: 0.9 is still short of the 1 second waited
        // for, and 0.9 + 0.2 = 1.1 is past it.
        Headless.Run(0.9);
        Assert.Equal("", Read());
        Headless.Run(0.2);
        Assert.Equal("scaled", Read());
    }

    [Fact]
    public void SwitchingTheObjectOffEndsItsRoutinesForGoodButSwitchingTheComponentOffDoesNot()
    {
        host.StartRoutine(Count("a", 9));
        host.CallEvery(0.01f, () => Lines.Add("tick"));
        host.Enabled = false;
        Read();
        Headless.Frames(1);
        Assert.Equal("a1 tick", Read());
        host.Object.Active = false;
        host.Object.Active = true;
        Headless.Frames(3);
        Assert.Equal("", Read());
    }

    [Fact]
    public void AStepThatEndsItsOwnRoutineStillFinishes()
    {
        IEnumerator<Wait> Suicide()
        {
            yield return null;
            // Ends the routine from within its own step. The step still runs on to its next yield,
            // and is not resumed after that.
            host.Object.Active = false;
            Lines.Add("finished");
            yield return null;
            Lines.Add("never");
        }

        host.StartRoutine(Suicide());
        Headless.Frames(3);
        Assert.Equal("finished", Read());
    }

    [Fact]
    public void OnAnInactiveObjectNothingStarts()
    {
        host.Object.Active = false;
        Assert.Null(host.StartRoutine(Count("a", 3)));
        Assert.Equal("", Read());
    }

    [Fact]
    public void StoppingOneOrAllRoutinesRunsTheirFinallyBlocks()
    {
        IEnumerator<Wait> Tidy()
        {
            try
            {
                while (true)
                    yield return null;
            }
            finally
            {
                Lines.Add("tidied");
            }
        }

        Routine one = host.StartRoutine(Tidy())!;
        host.StartRoutine(Tidy());
        one.Stop();
        Assert.Equal("tidied", Read());
        Assert.True(one.IsDone);
        // The Read above has emptied the list, so the one line found now comes from the second
        // routine: the stopped one is not tidied twice.
        host.StopAllRoutines();
        Assert.Equal("tidied", Read());
    }

    [Fact]
    public void AFaultInAConditionOrAtTheEndCostsThatRoutineOnly()
    {
        IEnumerator<Wait> EndsBadly()
        {
            try
            {
                yield return new WaitUntil(static () => false);
            }
            finally
            {
                Fail();
            }
        }

        host.StartRoutine(After(new WaitUntil(Fail), "never"));
        Routine bad = host.StartRoutine(EndsBadly())!;
        host.StartRoutine(Count("a", 3));
        Headless.Frames(1);
        bad.Stop();
        Headless.Frames(5);
        Assert.Equal("a0 a1 a2 a.end", Read());
        Assert.Equal(2, Log.Errors);
        static bool Fail() => throw new System.InvalidOperationException("boom");
    }

    [Fact]
    public void RepeatedCallsKeepTheirRhythmOverAnHour()
    {
        int calls = 0;
        host.CallEvery(1f, () => calls++);
        // The extra half second keeps the last call clear of rounding. If each second were counted
        // from the frame that made the call before, the overshoots would add up and the total
        // would fall below 3600.
        Headless.Run(3600.5);
        Assert.Equal(3600, calls);
    }

    [Fact]
    public void RepeatedCallsThatASleepHasPreventedAreNotMadeUpFor()
    {
        int calls = 0;
        host.CallEvery(1f, () => calls++);
        Clock.Advance(3600.0);
        Headless.Run(3.5);
        // Three calls fall due in the 3.5 seconds, and the upper bound leaves room for two more
        // around the jump. Catching up would give about 3600.
        Assert.InRange(calls, 3, 5);
    }

    [Fact]
    public void AnErrorCostsOneOfTheRepeatedCalls()
    {
        int calls = 0;
        host.CallEvery(1f, () =>
        {
            if (++calls == 2)
                throw new InvalidOperationException("This time it goes wrong.");
        });
        Headless.Run(4.5);
        // Calls fall due at 1, 2, 3 and 4 seconds. The second is counted before it throws, hence 4
        // calls and 1 error.
        Assert.Equal((4, 1), (calls, Log.Errors));
    }

    [Fact]
    public void ADelayedCallWaitsForWhateverARoutineCanWaitFor()
    {
        bool isReady = false;
        host.CallLater(() => Lines.Add("ready"), new WaitUntil(() => isReady));
        host.CallLater(() => Lines.Add("after"), host.StartRoutine(Count("a", 3)));
        Headless.Frames(1);
        Assert.Equal("a0 a1", Read());
        isReady = true;
        Headless.Frames(1);
        Assert.Equal("ready a2 a.end after", Read());
    }

    [Fact]
    public void ATweenReachesItsEndExactlyAndAlsoWhenItsObjectIsSwitchedOff()
    {
        var values = new List<float>();
        bool done = false;
        Tween.Run(host, 0.5, values.Add, Ease.OutCubic, done: () => done = true);
        // With the game's time at a standstill the tween can end only on unscaled time: not yet
        // after 0.4 of its 0.5 seconds, but after 0.6.
        Clock.TimeScale = 0f;
        Headless.Run(0.4);
        Assert.False(done);
        Headless.Run(0.2);
        Assert.True(done);
        Assert.Equal(0f, values[0]);
        Assert.Equal(1f, values[^1]);

        float x = -1f;
        Tween.Run(host, 5.0, t => x = t);
        host.Object.Active = false;
        Headless.Frames(1);
        Assert.Equal(1f, x);
    }

    private static IEnumerator<Wait> Count(string name, int steps)
    {
        for (int i = 0; i < steps; i++)
        {
            // No wait comes before the first line or after the last, so 3 steps take the start and
            // two frames.
            if (i > 0)
                yield return default;
            Lines.Add(name + i);
        }
        Lines.Add(name + ".end");
    }

    private static IEnumerator<Wait> After(Wait wait, string line)
    {
        yield return wait;
        Lines.Add(line);
    }
}
