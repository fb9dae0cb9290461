/*
 * Drives callbacks with an eased value over time. Run applies the first value and puts the tween
 * in a shared list, and RunAll moves each listed tween on by the clock. Stopping or finishing only
 * marks a tween as ended; RunAll then takes it off the list.
 */
using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A value that moves from 0 to 1 over time.</summary>
public sealed class Tween : Waitable
{
    private static readonly List<Tween> running = [];

    private readonly Component owner;
    private readonly Action<float> apply;
    private readonly Func<float, float> ease;
    private readonly Action? done;
    private readonly double start;
    private readonly double seconds;
    private readonly bool unscaled;
    private bool ended;

    private Tween(Component owner, double seconds, Action<float> apply, Func<float, float>? ease, bool unscaled, double delay, Action? done)
    {
        this.owner = owner;
        this.seconds = seconds;
        this.apply = apply;
        this.ease = ease ?? Engine.Ease.Linear;
        this.unscaled = unscaled;
        this.done = done;
        // Now depends on unscaled, so that field must be set before this. With a delay of 0.5, the
        // time passed is negative for the first half second.
        start = Now + delay;
    }

    public override bool IsDone => ended;

    private double Now => unscaled ? Clock.UnscaledTimeAsDouble : Clock.TimeAsDouble;

    /// <summary>
    /// Calls <paramref name="apply"/> now with 0, and after the delay in every frame until the value is 1. If the owner's object is switched
    /// off, the tween jumps to its end.
    /// </summary>
    public static Tween Run(Component owner, double seconds, Action<float> apply, Func<float, float>? ease = null, bool unscaled = true, double delay = 0.0, Action? done = null)
    {
        var tween = new Tween(owner, seconds, apply, ease, unscaled, delay, done);
        tween.Apply(0f);
        // Without duration and delay the tween ends here and never enters the list. With a delay
        // alone, it waits there and then finishes in one step.
        if (seconds <= 0.0 && delay <= 0.0)
            tween.Finish();
        else
            running.Add(tween);
        return tween;
    }

    /// <summary>Stops at the present value.</summary>
    public void Stop() => ended = true;

    /// <summary>Jumps to the end.</summary>
    public void Finish()
    {
        if (ended)
            return;
        // Set before the callbacks, so that one that calls Finish again returns at once and done
        // can't run twice.
        ended = true;
        Apply(1f);
        done?.Invoke();
    }

    internal static void RunAll()
    {
        // Tweens that callbacks start now wait for the next run. The second condition in the loop
        // matters if a callback empties the list.
        int count = running.Count;
        for (int i = 0; i < count && i < running.Count; i++)
            running[i].Step();
        // Moves the living tweens forward in their order: of A, B and C with B ended, A and C stay
        // and one place is cut off.
        int kept = 0;
        for (int i = 0; i < running.Count; i++)
        {
            if (!running[i].ended)
                running[kept++] = running[i];
        }
        running.RemoveRange(kept, running.Count - kept);
    }

    internal static void Reset() => running.Clear();

    private void Step()
    {
        if (ended)
            return;
        // A destroyed owner ends the tween without a last value and without calling done.
        if (owner.IsDestroyed || owner.Object.IsDestroyed)
        {
            ended = true;
            return;
        }
        try
        {
            double passed = Now - start;
            if (passed >= seconds || !owner.Object.ActiveInTree)
                Finish();
            else if (passed > 0.0)
                Apply((float)(passed / seconds));
        }
        catch (Exception e)
        {
            // Ending it here keeps a failing callback from being called and logged again in every
            // frame.
            ended = true;
            Log.Error($"{owner.GetType().Name} on '{owner.Object.Name}', tween", e);
        }
    }

    private void Apply(float t) => apply(ease(t));
}
