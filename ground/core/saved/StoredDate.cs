using System;
using System.Globalization;

/// <summary>The form in which moments are saved, whatever the device's language and wherever it is: 12/17/2026 16:42:21Z, or a number of ticks.</summary>
/// <remarks>
/// The letter says that it is universal time; in a number a bit does. Earlier versions of the game saved the local time, without either:
/// that is read as the time of the place where the player is now.
/// </remarks>
public static class StoredDate
{
    private const char Universal = 'Z';
    private const long UniversalBit = 1L << 62;

    // In quotes, or a culture's own separators would take the place of slash and colon.
    private const string Form = "MM'/'dd'/'yyyy HH':'mm':'ss";

    public static string ToText(DateTime moment) => DayToText(moment) + Universal;

    /// <summary>Null for a text that holds no moment.</summary>
    public static DateTime? Read(string text) =>
        text.EndsWith(Universal) ? ReadDay(text.AsSpan()[..^1])
        : ReadDay(text) is { } local ? ServerClock.FromLocal(local)
        : long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out long number) ? Read(number)
        : null;

    public static long ToNumber(DateTime moment) => moment.Ticks | UniversalBit;

    /// <summary>Null for a number that is no moment.</summary>
    public static DateTime? Read(long number)
    {
        long ticks = number & ~UniversalBit;
        if (ticks <= 0 || ticks > DateTime.MaxValue.Ticks)
            return null;
        var date = new DateTime(ticks);
        return ticks == number ? ServerClock.FromLocal(date) : date;
    }

    /// <summary>For what belongs to a day of the player's calendar, wherever he travels: the local time.</summary>
    public static string DayToText(DateTime local) => local.ToString(Form, CultureInfo.InvariantCulture);

    public static DateTime? ReadDay(ReadOnlySpan<char> text) =>
        DateTime.TryParseExact(text, Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : null;
}
