using System;
using System.Collections.Generic;
using Engine;

/// <summary>A routine that can be stopped, or ended early, by whoever started it.</summary>
public sealed class UniversalCoroutine
{
    private readonly Component anchorBehaviour;
    private readonly Action? finishAction;
    private Routine? coro;

    private UniversalCoroutine(Component anchorBehaviour, Action? finishAction)
    {
        this.anchorBehaviour = anchorBehaviour;
        this.finishAction = finishAction;
    }

    /// <summary>Runs a routine on a component; the action follows once it has ended by itself.</summary>
    public static UniversalCoroutine Start(Component anchorBehaviour, IEnumerator<Wait> routine, Action? finishAction = null)
    {
        var started = new UniversalCoroutine(anchorBehaviour, finishAction);
        started.coro = anchorBehaviour.StartRoutine(RoutineWithCallback.Run(anchorBehaviour, routine, started.Finish, stopTogether: true));
        return started;
    }

    public void Finish()
    {
        finishAction?.Invoke();
        Stop();
    }

    /// <summary>Neither the routine nor its action come back.</summary>
    public void Stop()
    {
        if (Life.Alive(anchorBehaviour))
            coro?.Stop();
    }
}
