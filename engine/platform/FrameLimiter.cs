using System;
using System.Diagnostics;
using static SDL.SDL3;

namespace Engine;

/// <summary>Holds frames back to a rate. Drivers may ignore vertical sync, so the loop can't rely on it.</summary>
internal sealed class FrameLimiter
{
    /// <summary>A precise wait wakes the processor every millisecond, so only the end of a wait is one. Systems oversleep by less than this.</summary>
    private const double PreciseSeconds = 0.002;

    private long due = Stopwatch.GetTimestamp();

    private double Left => (double)(due - Stopwatch.GetTimestamp()) / Stopwatch.Frequency;

    /// <summary>Sleeps until the next frame may begin.</summary>
    public void Wait(int rate)
    {
        // A little shorter than the frame itself: where vertical sync does work, it has the last word.
        due += (long)(Stopwatch.Frequency * 0.98 / Math.Clamp(rate, 1, 1000));
        if (Left <= 0.0)
        {
            // Late: the next frame begins at once, but lost time is not made up for by a rush.
            due = Stopwatch.GetTimestamp();
            return;
        }
        if (Left > PreciseSeconds)
            SDL_DelayNS((ulong)((Left - PreciseSeconds) * 1e9));
        SDL_DelayPrecise((ulong)(Math.Max(Left, 0.0) * 1e9));
    }
}
