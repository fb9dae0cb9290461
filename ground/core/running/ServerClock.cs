using System;
using Engine;

/// <summary>The date by the service's clock: whoever tells the time to the game puts it right.</summary>
public static class ServerClock
{
    /// <summary>How far the service's clock is before this computer's; null until it has told the time.</summary>
    public static TimeSpan? Ahead { get; set; }

    /// <summary>The local date and time.</summary>
    public static DateTime Now => Clock.Now + (Ahead ?? TimeSpan.Zero);

    public static DateTime UtcNow => Clock.UtcNow + (Ahead ?? TimeSpan.Zero);
}
