using System;
using System.Diagnostics;
using static SDL.SDL3;

namespace Engine;

/// <summary>Holds frames back to a rate. Drivers may ignore vertical sync, so the loop can't rely on it.</summary>
internal sealed class FrameLimiter
{
    private long due = Stopwatch.GetTimestamp();

    /// <summary>Sleeps until the next frame may begin.</summary>
    public void Wait(int rate)
    {
        // A little shorter than the frame itself: where vertical sync does work, it has the last word.
        long length = (long)(Stopwatch.Frequency * 0.98 / Math.Clamp(rate, 1, 1000));
        due += length;
        long now = Stopwatch.GetTimestamp();
        if (due <= now)
        {
            // Late: the next frame begins at once, but lost time is not made up for by a rush.
            due = now;
            return;
        }
        SDL_DelayPrecise((ulong)((due - now) * (1e9 / Stopwatch.Frequency)));
    }
}
