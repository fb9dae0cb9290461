using System;
using System.Collections.Generic;
using Engine;

/// <summary>A routine followed by a call.</summary>
public static class RoutineWithCallback
{
    /// <summary>
    /// Starts a routine on an owner and calls back after it. Whoever stops the wrapper keeps the call from coming;
    /// the inner routine ends with it only if <paramref name="stopTogether"/> is set.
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
