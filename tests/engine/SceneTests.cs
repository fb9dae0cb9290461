/*
 * Checks how scenes are built, activated, replaced and set beside each other, and in one test how
 * boxes meet each other and rays. A builder is registered under a name, Scenes.Load, Add or
 * LoadInBackground asks for it, and the frames that follow build the scene and bring it to life.
 * For that reason a test must run Headless.Frames before it looks at the outcome. It finds the
 * outcome in World, in the state of the SceneLoad, and in the lines that Diary components write as
 * they go through their life.
 */
using System;
using System.Collections;
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class SceneTests : EngineTest
{
    [Fact]
    public void ASceneLoadedFromInsideItsOwnComponentEndsTheOldOneWholeFirst()
    {
        Scenes.Register("one", _ => One("one"));
        Scenes.Register("two", _ => One("two"));
        Scenes.Load("one");
        Headless.Frames(1);
        Diary one = World.One<Diary>()!;
        one.Also = what =>
        {
            if (what == "step")
                Scenes.Load("two");
        };
        Read();
        Headless.Frames(1);
        // The load is asked for in the middle of a frame, yet the old component still gets its
        // "after" in that frame. It is disabled and destroyed before anything of the new scene
        // wakes, all within the same frame.
        Assert.Equal("one.start one.step one.after one.disabled one.destroyed two.created two.enabled", Read());
        Assert.Equal("two", Scenes.Active!.Name);
    }

    [Fact]
    public void SurvivorsStayAndAddedScenesStandBesideTheFirst()
    {
        Scenes.Register("one", _ => One("one"));
        Scenes.Register("top", _ => One("top"));
        Scenes.Load("one");
        Headless.Frames(1);
        var keeper = new SceneObject("keeper").Add<Plain>();
        keeper.Object.Survive();
        Scenes.Add("top");
        Headless.Frames(1);
        Assert.Equal(2, World.All<Diary>().Count);
        Scenes.Load("one");
        // Loading clears away both the first scene and the added one: of two diaries one new one
        // is left, while the survivor is the same instance as before.
        Headless.Frames(1);
        Assert.Single(World.All<Diary>());
        Assert.Same(keeper, World.One<Plain>());
    }

    [Fact]
    public void ASceneIsBuiltWholeAndTheListedLastWakesLast()
    {
        Scenes.Register("ordered", Ordered);
        Scenes.Load("ordered");
        Headless.Frames(1);
        Assert.Equal("b.created b.enabled a.created a.enabled", Read());

        static IEnumerator Ordered(Scene scene)
        {
            var a = new SceneObject("a").Add<Diary>();
            yield return null;
            new SceneObject("b").Add<Diary>();
            scene.CreateLast(a);
            // Although a frame may pass at the yield, no component has woken yet. Waking waits
            // until the builder has ended, which is what lets CreateLast still change the order.
            Assert.Empty(Lines);
        }
    }

    [Fact]
    public void ASceneThatCannotBeBuiltTellsSoAndLeavesTheLoadedOne()
    {
        Scenes.Register("good", _ => One("good"));
        Scenes.Register("bad", Bad);
        Scenes.Load("good");
        Headless.Frames(1);
        SceneLoad load = Scenes.LoadInBackground("bad");
        Assert.Same(load, Assert.Single(Scenes.Loads));
        Headless.Frames(3);
        Assert.True(load.Failed && load.IsDone);
        Assert.Empty(Scenes.Loads);
        Assert.Equal("good", Scenes.Active!.Name);
        Assert.Equal(1, Log.Errors);

        static IEnumerator Bad(Scene scene)
        {
            yield return null;
            throw new System.InvalidOperationException("no road");
        }
    }

    /// <summary>The first two would otherwise stay in memory, or replace the last one.</summary>
    [Fact]
    public void OnlyTheSceneThatWasAskedForLastIsLoaded()
    {
        foreach (string name in new[] { "slow", "top", "last" })
            Scenes.Register(name, _ => One(name));
        SceneLoad slow = Scenes.LoadInBackground("slow");
        SceneLoad top = Scenes.Add("top");
        // Holding both back keeps them pending, so that the later Load finds loads to drop: one
        // that would replace the scene and one that would stand beside it. An Add made after that
        // Load belongs to the new scene and stays.
        slow.AllowActivation = top.AllowActivation = false;
        Scenes.Load("last");
        SceneLoad beside = Scenes.Add("top");
        Headless.Frames(2);
        Assert.Empty(Scenes.Loads);
        Assert.Equal((true, true, false), (slow.Failed, top.Failed, beside.Failed));
        Assert.Equal("last top", string.Join(" ", World.All<Diary>().ConvertAll(static diary => diary.Object.Name)));
    }

    /// <summary>A builder without any "yield" must not build into the scene that still runs.</summary>
    [Fact]
    public void ABuilderRunsInItsOwnSceneFromItsFirstLineOn()
    {
        // Without a yield this is no iterator: the whole body runs as soon as the builder is
        // called, not at the first MoveNext. The new scene must therefore already be the one that
        // receives objects at the moment of the call.
        Scenes.Register("plain", static _ =>
        {
            new SceneObject("plain").Add<Diary>();
            return Array.Empty<object>().GetEnumerator();
        });
        Scenes.Load("plain");
        Assert.Equal("", Read());
        Headless.Frames(1);
        Assert.Equal("plain", World.One<Diary>()!.Object.Scene.Name);
    }

    [Fact]
    public void AListenerThatFailsDoesNotUndoTheScene()
    {
        Scenes.Register("good", _ => One("good"));
        Scenes.SceneLoaded += static _ => throw new System.InvalidOperationException("boom");
        SceneLoad load = Scenes.Load("good");
        Headless.Frames(1);
        Assert.True(load.IsDone && !load.Failed);
        Assert.Equal(1, Log.Errors);
    }

    /// <summary>A component may create objects in its OnDestroyed. They must not stay in the next scene.</summary>
    [Fact]
    public void WhatIsMadeInTheLastStepsOfASceneEndsWithIt()
    {
        Scenes.Register("one", _ => One("one"));
        Scenes.Register("two", _ => One("two"));
        Scenes.Load("one");
        Headless.Frames(1);
        Diary one = World.One<Diary>()!;
        one.Also = what =>
        {
            if (what != "destroyed")
                return;
            // One object stands alone and one hangs on the dying object, since the two could be
            // left behind in different ways. Neither may outlive the old scene.
            new SceneObject("late").Add<Plain>();
            new SceneObject("late child", one.Transform).Add<Plain>();
        };
        Scenes.Load("two");
        Headless.Frames(2);
        Assert.Null(World.One<Plain>());
        Assert.Equal("two", Assert.Single(World.All<Component>()).Object.Name);
    }

    [Fact]
    public void ALoadInTheBackgroundTakesSeveralFramesAndCanBeHeldBack()
    {
        // So small a budget lets one frame do only a part of the 20 steps of Slow, and the
        // progress is caught in between. The 30 frames after that are enough for the rest, so what
        // keeps the load from being done is AllowActivation alone.
        Scenes.BackgroundBudget = 0.0001;
        Scenes.Register("slow", Slow);
        SceneLoad load = Scenes.LoadInBackground("slow");
        load.AllowActivation = false;
        Headless.Frames(1);
        Assert.InRange(load.Progress, 0.01f, 0.9f);
        Assert.Null(World.One<Diary>());
        Headless.Frames(30);
        Assert.False(load.IsDone);
        load.AllowActivation = true;
        Headless.Frames(1);
        Assert.True(load.IsDone);
        Assert.NotNull(World.One<Diary>());

        static IEnumerator Slow(Scene scene)
        {
            for (int i = 0; i < 20; i++)
            {
                new SceneObject("o" + i).Add<Diary>();
                yield return null;
            }
        }
    }

    [Fact]
    public void ABoxThatEntersAnotherIsReportedOnceAndTheRayAnswersTheNearest()
    {
        Box still = MakeBox("still", Vector3.Zero);
        Box moving = MakeBox("moving", new Vector3(0, 0, -5));
        var told = moving.Object.Add<Touched>();
        Headless.Run(0.1);
        Assert.Equal(0, told.Count);
        // The boxes now overlap and stay so for several frames, but only the entering counts.
        // Moving apart and together again makes it 2.
        moving.Transform.LocalPosition = new Vector3(0, 0, -0.5f);
        Headless.Run(0.1);
        Assert.Equal(1, told.Count);
        moving.Transform.LocalPosition = new Vector3(0, 0, -5);
        Headless.Run(0.1);
        moving.Transform.LocalPosition = Vector3.Zero;
        Headless.Run(0.1);
        Assert.Equal(2, told.Count);

        moving.Transform.LocalPosition = new Vector3(0, 0, 3);
        // No frame runs after the move, so the ray has to see the new position at once. From z =
        // 10 downwards, the near face of the box around z = 3 is met at z = 3.5, hence the
        // distance 6.5.
        Assert.True(Boxes.Cast(new Vector3(0, 0, 10), -Vector3.UnitZ, 50, out RayHit hit));
        Assert.Same(moving, hit.Box);
        Assert.Equal(6.5f, hit.Distance, 0.001f);
        moving.Object.Layer = 3;
        // The mask has every bit set but bit 3, so the ray passes through the nearer box and meets
        // the one behind it.
        Assert.True(Boxes.Cast(new Vector3(0, 0, 10), -Vector3.UnitZ, 50, out hit, ~(1 << 3)));
        Assert.Same(still, hit.Box);
    }

    private static IEnumerator One(string name)
    {
        new SceneObject(name).Add<Diary>();
        yield break;
    }

    private static Box MakeBox(string name, Vector3 at)
    {
        var box = new SceneObject(name).Add<Box>();
        box.Transform.LocalPosition = at;
        return box;
    }

    private sealed class Touched : Component
    {
        public int Count { get; private set; }

        protected internal override void OnBoxEntered(Box other) => Count++;
    }
}
