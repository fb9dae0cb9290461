using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>Runs the routines that load bundles, so that a load goes on when the scene that began it has ended.</summary>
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
                instance = AssetBundleHelper.SpawnScriptInstance<StaticCoroutineAnchor>(null);
                instance.Object.Survive();
            }
            return Life.Alive(instance) ? instance : null;
        }
    }

    public static Routine? StartCoro(IEnumerator<Wait> coro) => Runner?.StartRoutine(coro);

    /// <summary>Calls back once the routine has ended. Stopping the returned routine also stops the given one, without a callback.</summary>
    public static Routine? StartCoroWithCallback(IEnumerator<Wait> coro, Action? onComplete) =>
        Runner is { } runner ? runner.StartRoutine(RoutineWithCallback.Run(runner, coro, onComplete, stopTogether: true)) : null;

    public static void StopCoro(Routine? coro) => coro?.Stop();

    public void SetParent(Transform? parent) => Transform.SetParent(parent);
}
