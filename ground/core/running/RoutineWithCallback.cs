using System;
using System.Collections.Generic;
using Engine;

/// <summary>Runs a routine, and then a callback.</summary>
public static class RoutineWithCallback
{
    /// <summary>
    /// Starts a routine on an owner and calls back after it. If this wrapper is stopped, it never calls back. The inner routine is stopped
    /// with it only if <paramref name="stopTogether"/> is set.
    /// </summary>
    public static IEnumerator<Wait> Run(Component owner, IEnumerator<Wait> steps, Action? onComplete, bool stopTogether)
    {
        Routine? inner = owner.StartRoutine(steps);
        try
        {
            yield return inner;
            inner = null;
        }
        finally
        {
            if (stopTogether)
                inner?.Stop();
        }
        onComplete?.Invoke();
    }
}
