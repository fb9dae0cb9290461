using System;
using System.Globalization;
using Quorvi.Localization;

/// <summary>Times as the player reads them: 12s, 58m, 3h 42m, 2d 5h.</summary>
public static class TimeText
{
    private const double SecondsOfDay = 86400.0;

    /// <param name="seconds">The duration.</param>
    /// <param name="isRough">True for the largest unit alone, where there is little room.</param>
    public static string Of(double seconds, bool isRough = false)
    {
        TimeSpan time = TimeSpan.FromSeconds(Math.Max(seconds, 0.0));
        return time switch
        {
            { TotalMinutes: < 1.0 } => Unit("time_seconds", time.Seconds),
            { TotalHours: < 1.0 } => Unit("time_minutes", time.Minutes),
            { TotalDays: < 1.0 } => Pair("time_hours", time.Hours, "time_minutes", isRough ? 0 : time.Minutes),
            _ => Pair("time_days", time.Days, "time_hours", isRough ? 0 : time.Hours),
        };
    }

    /// <summary>All units down to the seconds, for a time that the player watches running: 36s, 1d 3h 0m 5s.</summary>
    public static string Whole(TimeSpan time)
    {
        string text = Unit("time_seconds", time.Seconds);
        if (time.TotalMinutes >= 1.0)
            text = Unit("time_minutes", time.Minutes) + " " + text;
        if (time.TotalHours >= 1.0)
            text = Unit("time_hours", time.Hours) + " " + text;
        return time.Days > 0 ? Unit("time_days", time.Days) + " " + text : text;
    }

    /// <summary>As a clock that runs down: 23:14:08; hours go on counting beyond a day.</summary>
    public static string Clock(double seconds)
    {
        long all = (long)Math.Max(seconds, 0.0);
        return string.Create(CultureInfo.InvariantCulture, $"{all / 3600:00}:{all / 60 % 60:00}:{all % 60:00}");
    }

    /// <summary>Like <see cref="Clock"/>, but with the days before it: 2d 04:12:30.</summary>
    public static string DaysAndClock(double seconds)
    {
        int days = (int)(seconds / SecondsOfDay);
        return days > 0 ? Unit("time_days", days) + " " + Clock(seconds % SecondsOfDay) : Clock(seconds);
    }

    private static string Pair(string firstId, int first, string secondId, int second) =>
        second == 0 ? Unit(firstId, first) : Unit(firstId, first) + " " + Unit(secondId, second);

    /// <summary>A number with its unit. Both stay on the same line.</summary>
    private static string Unit(string id, int amount) => LocalizationManager.GetText(id, NumberText.Of(amount)).Replace(' ', '\u00A0');
}
