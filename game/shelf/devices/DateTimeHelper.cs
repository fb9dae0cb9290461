using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>Gets the time from the web, for a device whose own clock is wrong.</summary>
public static class DateTimeHelper
{
    /// <summary>Any web page can be used, since every answer has a date.</summary>
    public const string SERVER_URI = "https://example.com/";

    private static TimeSpan dtOffset;

    /// <summary>Before the web has answered, this is the device's own time.</summary>
    public static DateTime GetUtc() => Clock.UtcNow + dtOffset;

    /// <summary>Asks the web for the time. The callback is called in any case, also without an answer.</summary>
    public static IEnumerator<Wait> GetTimeOffset(Action<DateTime>? callback)
    {
        WebRequest request = new WebRequest(SERVER_URI).Send();
        yield return request;
        if (DateTime.TryParse(request.Header("DATE"), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out DateTime date))
            dtOffset = date - Clock.UtcNow;
        callback?.Invoke(GetUtc());
    }

    /// <summary>A component on which the routine can run.</summary>
    public sealed class SyncKeeper : Component;
}
