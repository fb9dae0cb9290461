using System;
using System.Globalization;

/// <summary>The format in which times are saved: 12/17/2026 16:42:21Z, or a number of ticks.</summary>
/// <remarks>The Z marks UTC; in a number, a bit does. A time without this mark is local, as in older saves.</remarks>
public static class StoredDate
{
    private const char Universal = 'Z';
    private const long UniversalBit = 1L << 62;

    private const string Form = "MM'/'dd'/'yyyy HH':'mm':'ss";

    public static string ToText(DateTime moment) => DayToText(moment) + Universal;

    /// <summary>Null for a text that holds no date.</summary>
    public static DateTime? Read(string text) =>
        text.EndsWith(Universal) ? ReadDay(text.AsSpan()[..^1])
        : ReadDay(text) is { } local ? ServerClock.FromLocal(local)
        : long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out long number) ? Read(number)
        : null;

    public static long ToNumber(DateTime moment) => moment.Ticks | UniversalBit;

    /// <summary>Null for a number that is no date.</summary>
    public static DateTime? Read(long number)
    {
        long ticks = number & ~UniversalBit;
        if (ticks <= 0 || ticks > DateTime.MaxValue.Ticks)
            return null;
        var date = new DateTime(ticks);
        return ticks == number ? ServerClock.FromLocal(date) : date;
    }

    /// <summary>Writes a local time, for things that belong to a day in the player's calendar, wherever the player travels.</summary>
    public static string DayToText(DateTime local) => local.ToString(Form, CultureInfo.InvariantCulture);

    public static DateTime? ReadDay(ReadOnlySpan<char> text) =>
        DateTime.TryParseExact(text, Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : null;
}
