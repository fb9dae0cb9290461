using System;
using Engine;

/// <summary>The current time by the service's clock. Until the service has told its time, this computer's clock is used.</summary>
public static class ServerClock
{
    /// <summary>Longer than the difference between any two time zones.</summary>
    private static readonly TimeSpan longestFlight = TimeSpan.FromDays(3);

    /// <summary>How far the service's clock is ahead of this computer's; null until the service has told its time.</summary>
    public static TimeSpan? Ahead { get; set; }

    /// <summary>
    /// The current time in UTC. Neither travelling nor summer time shifts it, so use it for countdowns and saved times.
    /// </summary>
    public static DateTime Now => Clock.UtcNow + (Ahead ?? TimeSpan.Zero);

    /// <summary>The player's local date and time, for things that begin with a new day.</summary>
    public static DateTime Local => ToLocal(Now);

    /// <summary>The local time for a time in UTC.</summary>
    public static DateTime ToLocal(DateTime moment) => Shift(moment, Clock.Zone);

    /// <summary>The time in UTC for a local time.</summary>
    public static DateTime FromLocal(DateTime local) => Shift(local, -Clock.Zone);

    /// <summary>Whether a saved date is too far in the future to be right. The player must not wait for such a date.</summary>
    /// <param name="date">A saved time that came from <see cref="Now"/> or from <see cref="Local"/>.</param>
    /// <param name="wait">How far in the future the date was meant to be when it was saved.</param>
    public static bool RanAhead(DateTime date, TimeSpan wait = default) => date > Now + longestFlight + wait;

    /// <summary>Keeps the result within the range of DateTime.</summary>
    private static DateTime Shift(DateTime date, TimeSpan by) => new(Math.Clamp(date.Ticks + by.Ticks, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks));
}
