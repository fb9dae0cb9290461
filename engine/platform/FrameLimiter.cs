using System;
using System.Diagnostics;
using static SDL.SDL3;

namespace Engine;

/// <summary>Limits the number of frames in a second. Drivers may ignore vertical sync, so the loop can't rely on it.</summary>
internal sealed class FrameLimiter
{
    /// <summary>A sleep may end late, so it is planned to end this many seconds early. A precise wait follows, which costs processor time.</summary>
    private const double PreciseSeconds = 0.002;

    private long due = Stopwatch.GetTimestamp();

    /// <summary>Whether the last frame was ready clearly before the next one could begin.</summary>
    public bool HadSpare { get; private set; }

    private double Left => (double)(due - Stopwatch.GetTimestamp()) / Stopwatch.Frequency;

    /// <summary>Sleeps until the next frame may begin.</summary>
    public void Wait(int rate)
    {
        // Wait a little less than a frame: where vertical sync works, it sets the exact rate.
        due += (long)(Stopwatch.Frequency * 0.98 / Math.Clamp(rate, 1, 1000));
        HadSpare = Left > PreciseSeconds;
        if (Left <= 0.0)
        {
            // Late: begin the next frame at once, but don't run more frames to make up for the lost time.
            due = Stopwatch.GetTimestamp();
            return;
        }
        if (HadSpare)
            SDL_DelayNS((ulong)(Math.Max(Left - PreciseSeconds, 0.0) * 1e9));
        SDL_DelayPrecise((ulong)(Math.Max(Left, 0.0) * 1e9));
    }
}
