using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>The time by the clock of the web, for a device whose own is wrong.</summary>
public static class DateTimeHelper
{
    /// <summary>Any page will do: every answer bears its date.</summary>
    public const string SERVER_URI = "https://example.com/";

    private static TimeSpan dtOffset;

    /// <summary>The device's own time until the web has answered.</summary>
    public static DateTime GetUtc() => Clock.UtcNow + dtOffset;

    /// <summary>Asks the web; told the time in any case, with an answer or without.</summary>
    public static IEnumerator<Wait> GetTimeOffset(Action<DateTime>? callback)
    {
        WebRequest request = new WebRequest(SERVER_URI).Send();
        yield return request;
        if (DateTime.TryParse(request.Header("DATE"), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out DateTime date))
            dtOffset = date - Clock.UtcNow;
        callback?.Invoke(GetUtc());
    }

    /// <summary>Somebody on whom the question can run.</summary>
    public sealed class SyncKeeper : Component;
}
