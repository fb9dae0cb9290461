using System;
using System.Globalization;

/// <summary>The one form in which dates are saved, whatever the language of the device: 12/17/2026 16:42:21.</summary>
public static class StoredDate
{
    // In quotes, or a culture's own separators would take the place of slash and colon.
    private const string Form = "MM'/'dd'/'yyyy HH':'mm':'ss";

    public static string ToText(DateTime date) => date.ToString(Form, CultureInfo.InvariantCulture);

    /// <summary>Null for a text that holds no date in this form.</summary>
    public static DateTime? Read(string text) =>
        DateTime.TryParseExact(text, Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : null;
}
