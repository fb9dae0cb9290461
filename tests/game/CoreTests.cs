/*
 * Checks the helpers that game code builds on: the Time facade, coroutines with a callback, text
 * building and object pools. Time passes only through Headless, which runs frames or seconds on
 * demand, so counts of steps and seconds can be compared with fixed numbers.
 */
using System.Collections.Generic;
using System.Text;
using Engine;
using Extensions.Printables;
using Xunit;

namespace Game.Tests;

public class CoreTests : GameTest
{
    [Fact]
    public void TheTimeFacadeIsMadeOnceAndCountsGameTimeOnly()
    {
        Assert.Equal(0f, Time.deltaTime);
        Assert.Equal(0f, Time.time);
        Assert.Single(World.All<Time>());
        Headless.Run(2);
        // Despite its name, timeSinceStartup follows the game's time: it stands still at a time
        // scale of 0, while realtimeSinceStartup goes on.
        Assert.Equal(2f, Time.Instance.timeSinceStartup, 0.001f);
        Time.timeScale = 0f;
        float real = Time.realtimeSinceStartup;
        Headless.Run(10);
        Assert.Equal(2f, Time.Instance.timeSinceStartup, 0.001f);
        Assert.Equal(10f, Time.realtimeSinceStartup - real, 0.001f);
    }

    [Fact]
    public void StoppingTheWrapperLeavesTheRoutineRunningUnlessTheyStopTogether()
    {
        int steps = 0;
        bool called = false;
        IEnumerator<Wait> Work()
        {
            // The loop goes on from the shared counter, so it must be set to 0 before each new
            // run. A step is counted only when the routine is resumed after its wait.
            for (; steps < 5; steps++)
                yield return null;
        }

        StaticCoroutineAnchor.StartCoroWithCallback(Work(), () => called = true);
        Headless.Frames(10);
        Assert.True(called);

        called = false;
        steps = 0;
        Routine? wrapper = StaticCoroutineAnchor.StartCoroWithCallback(Work(), () => called = true);
        // Stopping the wrapper loses the callback but not the work, which still reaches 5.
        StaticCoroutineAnchor.StopCoro(wrapper);
        Headless.Frames(10);
        Assert.Equal(5, steps);
        Assert.False(called);

        steps = 0;
        StaticCoroutineAnchor runner = World.One<StaticCoroutineAnchor>()!;
        // With stopTogether the work ends too. It is never resumed, so the counter stays at 0.
        runner.StartRoutine(RoutineWithCallback.Run(runner, Work(), null, stopTogether: true))!.Stop();
        Headless.Frames(10);
        Assert.Equal(0, steps);
    }

    /// <summary>
    /// The smallest int has no positive counterpart, so turning the sign before writing the digits
    /// would overflow.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(-45, "-45")]
    [InlineData(int.MinValue, "-2147483648")]
    public void NumbersAreWrittenInPlace(int value, string text) =>
        Assert.Equal(text, new StringBuilder().Concat(value).ToString());

    [Fact]
    public void RemoveLastTakesOneCharacterAtAPlaceFromTheEnd()
    {
        // The number counts from the end: of six characters, 2 means the one at index 4, the
        // comma. A text that is too short stays as it is.
        Assert.Equal("a, b ", new StringBuilder("a, b, ").RemoveLast(2).ToString());
        Assert.Equal("a", new StringBuilder("a").RemoveLast(2).ToString());
        Assert.Equal("", new StringBuilder("   ").TrimEnd().ToString());
    }

    [Fact]
    public void PrintedCollectionsDifferInTheirEmptyForm()
    {
        // A list is also an IEnumerable, so the class is named where its form matters: braces
        // here, square brackets for lists.
        Assert.Equal("{}", PrintableExtensions.ToPrintableString((IEnumerable<int>)[]));
        Assert.Equal("<nullCollection>", ((IEnumerable<int>?)null).ToPrintableString());
        Assert.Equal("{ a, b }", ((IEnumerable<string>)["a", "b"]).ToPrintableString());
        Assert.Equal("{\n  a,\n  b\n}", ((IEnumerable<string>)["a", "b"]).ToPrintableString(PrintDir.Vertical));
        Assert.Equal("[]", ListExtensions.ToPrintableString(new List<int>()));
        Assert.Equal("[7]", ListExtensions.ToPrintableString(new List<int> { 7 }));
    }

    [Fact]
    public void APoolGrowsWhenEmptyAndSkipsWhatWasDestroyed()
    {
        var pool = new SceneObject("pool").Add<WaitPool>();
        pool.objectTemplate = new Template<Thing>("thing", p => new SceneObject("thing", p).Add<Thing>());
        pool.poolCount = 2;
        Headless.Frames(1);
        Thing first = pool.Pop();
        // The pool hands things out inactive; whoever takes one has to switch it on.
        Assert.False(first.Object.Active);
        pool.Push(first);
        // This destroys the things waiting in the pool as well, so the last Pop has to pass over
        // them and make a new one.
        foreach (Thing thing in World.All<Thing>())
            thing.Object.Destroy();
        Headless.Frames(1);
        Assert.True(Life.Alive(pool.Pop()));
    }

    private sealed class Thing : Component;

    private sealed class WaitPool : BasePool<Thing>;
}
