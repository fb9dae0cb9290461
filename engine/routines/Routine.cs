using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A running routine or delayed call. Use it to stop the routine or to wait for it.</summary>
public sealed class Routine : Waitable
{
    private readonly IEnumerator<Wait>? steps;
    private readonly Action? call;
    private readonly double every;
    private Wait wait;
    private double due;
    private long steppedInFrame = -1;
    private bool stepping;
    private Routine? waiter;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        this.steps = steps;
    }

    internal Routine(Component owner, Action call, Wait first, double every)
    {
        Owner = owner;
        this.call = call;
        this.every = every;
        WaitFor(first);
        steppedInFrame = Clock.FrameCount;
    }

    public override bool IsDone => Ended;

    internal Component Owner { get; }

    internal bool Ended { get; private set; }

    /// <summary>Ends the routine now. If one of its steps is just running, that step still finishes.</summary>
    public void Stop()
    {
        if (Ended)
            return;
        Ended = true;
        Owner.ForgetRoutine(this);
        if (!stepping)
            Leave();
    }

    internal void Resume()
    {
        if (Ended || steppedInFrame == Clock.FrameCount)
            return;
        try
        {
            if (!IsDue())
                return;
        }
        catch (Exception e)
        {
            Report(e);
            Stop();
            return;
        }
        Step();
    }

    /// <summary>Runs the routine up to its next wait.</summary>
    internal void Step()
    {
        steppedInFrame = Clock.FrameCount;
        stepping = true;
        // An error ends a routine, but a repeated call goes on.
        bool more = every > 0.0;
        try
        {
            if (call == null)
                more = steps!.MoveNext();
            else
                Call();
        }
        catch (Exception e)
        {
            Report(e);
        }
        stepping = false;
        if (Ended)
        {
            Leave();
            return;
        }
        if (!more)
        {
            Ended = true;
            Owner.ForgetRoutine(this);
            Leave();
            waiter?.Resume();
            return;
        }
        if (call == null)
            WaitFor(steps!.Current);
    }

    private void WaitFor(Wait next)
    {
        wait = next;
        due = wait.Kind switch
        {
            WaitKind.Unscaled => Clock.UnscaledTimeAsDouble + wait.Seconds,
            WaitKind.Scaled => Clock.TimeAsDouble + wait.Seconds,
            _ => 0.0,
        };
        if (wait.Thing is Routine other)
            other.waiter = this;
    }

    /// <summary>Runs the routine's remaining "finally" blocks.</summary>
    private void Leave()
    {
        try
        {
            steps?.Dispose();
        }
        catch (Exception e)
        {
            Report(e);
        }
    }

    private void Report(Exception e) => Log.Error($"{Owner.GetType().Name} on '{Owner.Object.Name}', routine", e);

    private void Call()
    {
        // Calls keep their rhythm. Of the calls that were missed during a long frame, at most one is made up for.
        due = Math.Max(due + every, Clock.UnscaledTimeAsDouble);
        call!();
    }

    private bool IsDue() => wait.Kind switch
    {
        WaitKind.Thing => wait.Thing!.IsDone,
        WaitKind.Unscaled => Clock.UnscaledTimeAsDouble >= due,
        WaitKind.Scaled => Clock.TimeAsDouble >= due,
        _ => true,
    };
}
