using System;
using System.Collections.Generic;
using Engine;

/// <summary>Runs routines that outlive their callers, for code that has no scene object of its own.</summary>
public sealed class StaticCoroutineAnchor : Component
{
    private static StaticCoroutineAnchor? instance;
    private static bool spawned;

    private static StaticCoroutineAnchor? Runner
    {
        get
        {
            if (!spawned)
            {
                spawned = true;
                instance = SpawnScriptInstance<StaticCoroutineAnchor>(null);
                instance.Object.Survive();
            }
            return Life.Alive(instance) ? instance : null;
        }
    }

    /// <summary>Makes an object named after a component, with that component on it.</summary>
    public static T SpawnScriptInstance<T>(Transform? anchor)
        where T : Component, new() => SceneObject.With<T>(anchor);

    public static Routine? StartCoro(IEnumerator<Wait> coro) => Runner?.StartRoutine(coro);

    /// <summary>Calls back once the routine has ended. Stopping the returned routine only prevents the call: the inner routine runs on.</summary>
    public static Routine? StartCoroWithCallback(IEnumerator<Wait> coro, Action? onComplete) =>
        Runner is { } runner ? runner.StartRoutine(RoutineWithCallback.Run(runner, coro, onComplete, stopTogether: false)) : null;

    public static void StopCoro(Routine? coro) => coro?.Stop();

    public void SetParent(Transform? parent) => Transform.SetParent(parent);
}
