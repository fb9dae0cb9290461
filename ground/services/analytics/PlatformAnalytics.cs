/*
 * Packs events, user properties and session settings into dictionaries and passes them to
 * AnalyticsLog.Write under one destination. It keeps no state. Properties and settings use a fixed
 * event name and carry their own name as the key of the single value.
 */
using System;
using System.Collections.Generic;

/// <summary>Writes events, user properties and session settings for the destination "platform" to the <see cref="AnalyticsLog"/>.</summary>
public static class PlatformAnalytics
{
    private const string Destination = "platform";

    public static void LogEvent(string name, params ReadOnlySpan<Parameter> parameters)
    {
        var values = new Dictionary<string, object>(parameters.Length);
        // A repeated name keeps its last value: "level" with 1 and then 2 is logged once, as 2.
        foreach (Parameter parameter in parameters)
            values[parameter.Name] = parameter.Value;
        AnalyticsLog.Write(Destination, name, values);
    }

    public static void SetUserProperty(string name, string value) =>
        AnalyticsLog.Write(Destination, "user_property", new Dictionary<string, object> { [name] = value });

    public static void SetMinimumSessionDuration(TimeSpan duration) => SetSession("minimum_session_seconds", duration);

    public static void SetSessionTimeoutDuration(TimeSpan duration) => SetSession("session_timeout_seconds", duration);

    /// <summary>
    /// The duration becomes a double in seconds, so 1.5 minutes is logged as 90.
    /// </summary>
    private static void SetSession(string name, TimeSpan duration) =>
        AnalyticsLog.Write(Destination, "session_setting", new Dictionary<string, object> { [name] = duration.TotalSeconds });

    /// <summary>One named value of an event: a 64-bit number, a double or a text.</summary>
    public readonly struct Parameter
    {
        /// <summary>
        /// An int argument also comes here, since C# prefers long to double.
        /// </summary>
        public Parameter(string name, long value)
        {
            Name = name;
            Value = value;
        }

        public Parameter(string name, double value)
        {
            Name = name;
            Value = value;
        }

        public Parameter(string name, string value)
        {
            Name = name;
            Value = value;
        }

        public string Name { get; }

        /// <summary>
        /// Holds a boxed long, double or string; AnalyticsLog looks at that type to choose between
        /// a number and a text.
        /// </summary>
        public object Value { get; }
    }
}
