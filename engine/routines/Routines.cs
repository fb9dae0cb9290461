/*
 * Starts, advances and discards routines through one shared list. Start and Later append to it if
 * the owner may run; Resume walks it, then sweeps it. A routine that ends stays in the list until
 * that sweep.
 */
using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>
/// All running routines and delayed calls. They resume once a frame in the order of their start, or right after the routine they waited for.
/// </summary>
internal static class Routines
{
    private static readonly List<Routine> running = [];

    public static int Count => running.Count;

    public static Routine? Start(Component owner, IEnumerator<Wait> steps)
    {
        if (!MayStart(owner, "A routine"))
            return null;
        var routine = new Routine(owner, steps);
        owner.Remember(routine);
        running.Add(routine);
        // The first step runs inside this call, so the returned routine may already have ended.
        routine.Step();
        return routine;
    }

    public static Routine? Later(Component owner, Action call, Wait first, double every = 0.0)
    {
        if (!MayStart(owner, "A delayed call"))
            return null;
        var routine = new Routine(owner, call, first, every);
        owner.Remember(routine);
        running.Add(routine);
        return routine;
    }

    public static void Resume()
    {
        // Entries added during the loop lie beyond this count and wait for the next frame.
        int count = running.Count;
        FrameCosts? costs = Loop.Costs;
        costs?.BeginSteps();
        for (int i = 0; i < count; i++)
        {
            running[i].Resume();
            // This includes the time of a waiter that resumed because this routine ended.
            costs?.EndStep(running[i].Owner);
        }
        int kept = 0;
        for (int i = 0; i < running.Count; i++)
        {
            // Packing in place keeps the order: if the second of three has ended, the third moves
            // to index 1.
            if (!running[i].Ended)
                running[kept++] = running[i];
        }
        running.RemoveRange(kept, running.Count - kept);
    }

    public static void Reset() => running.Clear();

    private static bool MayStart(Component owner, string what)
    {
        if (!owner.IsDestroyed && owner.Object.ActiveInTree && !owner.Waiting)
            return true;
        Log.Warn($"{what} of {owner.GetType().Name} did not start: '{owner.Object.Name}' is not active.");
        return false;
    }
}
