using System;
using Engine;

/// <summary>The service's clock: whoever tells the time to the game puts it right.</summary>
public static class ServerClock
{
    /// <summary>How far the local date can fall back while one travels, with much to spare.</summary>
    private static readonly TimeSpan longestFlight = TimeSpan.FromDays(3);

    /// <summary>How far the service's clock is before this computer's; null until it has told the time.</summary>
    public static TimeSpan? Ahead { get; set; }

    /// <summary>This moment, by universal time: whatever runs, ends or is saved counts by it, and so no flight and no summer time shifts it.</summary>
    public static DateTime Now => Clock.UtcNow + (Ahead ?? TimeSpan.Zero);

    /// <summary>The player's own date and time, for what begins with a day.</summary>
    public static DateTime Local => ToLocal(Now);

    /// <summary>What the player's clock shows at some moment.</summary>
    public static DateTime ToLocal(DateTime moment) => Shift(moment, Clock.Zone);

    /// <summary>The moment at which the player's clock shows this.</summary>
    public static DateTime FromLocal(DateTime local) => Shift(local, -Clock.Zone);

    /// <summary>A saved date lies too far ahead to be true: it was noted while the clock was wrong, and nobody shall wait for it.</summary>
    /// <param name="date">By <see cref="Now"/>, or by <see cref="Local"/>.</param>
    /// <param name="wait">How far ahead of its time it was set.</param>
    public static bool RanAhead(DateTime date, TimeSpan wait = default) => date > Now + longestFlight + wait;

    /// <summary>No date leaves the calendar at either end.</summary>
    private static DateTime Shift(DateTime date, TimeSpan by) => new(Math.Clamp(date.Ticks + by.Ticks, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks));
}
