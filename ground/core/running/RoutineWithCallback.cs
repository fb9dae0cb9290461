using System;
using System.Collections.Generic;
using Engine;

/// <summary>Runs a routine, and then a callback.</summary>
public static class RoutineWithCallback
{
    /// <summary>Stopping this wrapper prevents the callback. The inner routine runs on, unless <paramref name="stopTogether"/> is true.</summary>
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
