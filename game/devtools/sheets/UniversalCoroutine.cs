using System;
using System.Collections.Generic;
using Engine;

/// <summary>A routine that can be ended early, with or without running the action that follows it.</summary>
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

    /// <summary>Runs a routine on a component, and the action after the routine has ended by itself.</summary>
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

    /// <summary>Stops the routine without running its action.</summary>
    public void Stop()
    {
        if (Life.Alive(anchorBehaviour))
            coro?.Stop();
    }
}
