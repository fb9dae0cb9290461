using System;
using Engine;

/// <summary>The date by the service's clock: whoever tells the time to the game puts it right.</summary>
public static class ServerClock
{
    /// <summary>How far the local date can fall back while one travels, with much to spare.</summary>
    private static readonly TimeSpan longestFlight = TimeSpan.FromDays(3);

    /// <summary>How far the service's clock is before this computer's; null until it has told the time.</summary>
    public static TimeSpan? Ahead { get; set; }

    /// <summary>The local date and time.</summary>
    public static DateTime Now => Clock.Now + (Ahead ?? TimeSpan.Zero);

    public static DateTime UtcNow => Clock.UtcNow + (Ahead ?? TimeSpan.Zero);

    /// <summary>A saved moment lies too far ahead to be true: it was noted while the clock was wrong, and nobody shall wait for it.</summary>
    /// <param name="ticks">The moment, by <see cref="Now"/>.</param>
    /// <param name="wait">How far ahead of its time it was set.</param>
    public static bool RanAhead(long ticks, TimeSpan wait = default) => ticks > (Now + longestFlight + wait).Ticks;
}
