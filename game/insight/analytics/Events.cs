/*
 * Sends each event to PlatformAnalytics, EngineAnalytics or both, as LogTo selects. The public
 * overloads with a single value wrap it and pass it to the private Log, while the plain and the
 * many-valued ones send by themselves. A one-time event leaves a mark in Settings, which CanLog
 * looks up before sending and SetEventFired writes afterwards. The mark is the event's name,
 * joined to the parameter's name if the event carries a single value.
 */
using System;
using System.Collections.Generic;
using Engine;

/// <summary>Sends analytics events. One-time events are sent only once per installation.</summary>
public static class Events
{
    public static void Log(string eventName, LogTo logType = LogTo.Both, bool isOneTimeEvent = true)
    {
        if (!CanLog(eventName, isOneTimeEvent))
            return;
        if (logType is LogTo.Both or LogTo.Firebase)
            PlatformAnalytics.LogEvent(eventName);
        if (logType is LogTo.Both or LogTo.Engine)
            EngineAnalytics.CustomEvent(eventName);
        if (isOneTimeEvent)
            SetEventFired(eventName);
    }

    public static void Log(string eventName, string parameterName, double parameterValue, LogTo logType = LogTo.Both, bool isOneTimeEvent = true) =>
        Log(eventName, logType, isOneTimeEvent, new PlatformAnalytics.Parameter(parameterName, parameterValue), parameterValue);

    /// <summary>
    /// EngineAnalytics gets the boxed int, PlatformAnalytics the value widened to long.
    /// </summary>
    public static void Log(string eventName, string parameterName, int parameterValue, LogTo logType = LogTo.Both, bool isOneTimeEvent = true) =>
        Log(eventName, logType, isOneTimeEvent, new PlatformAnalytics.Parameter(parameterName, (long)parameterValue), parameterValue);

    public static void Log(string eventName, string parameterName, long parameterValue, LogTo logType = LogTo.Both, bool isOneTimeEvent = true) =>
        Log(eventName, logType, isOneTimeEvent, new PlatformAnalytics.Parameter(parameterName, parameterValue), parameterValue);

    public static void Log(string eventName, string parameterName, string parameterValue, LogTo logType = LogTo.Both, bool isOneTimeEvent = true) =>
        Log(eventName, logType, isOneTimeEvent, new PlatformAnalytics.Parameter(parameterName, parameterValue), parameterValue);

    /// <summary>An event with several values; never a one-time event.</summary>
    public static void Log(string eventName, LogTo logType, EventParameter[] parameters)
    {
        if (logType is LogTo.Both or LogTo.Firebase)
            PlatformAnalytics.LogEvent(eventName, Array.ConvertAll(parameters, static p => p.parameter));
        if (logType is not (LogTo.Both or LogTo.Engine))
            return;
        // Assigning by index lets a repeated name overwrite the earlier value, where Add would
        // throw.
        var values = new Dictionary<string, object>(parameters.Length);
        foreach (EventParameter parameter in parameters)
            values[parameter.name] = parameter.value;
        EngineAnalytics.CustomEvent(eventName, values);
    }

    public static bool CanLog(string eventName, bool isOneTimeEvent) => !isOneTimeEvent || !Fired(eventName);

    /// <summary>
    /// Only the presence of the key counts; the stored text isn't compared.
    /// </summary>
    public static bool Fired(string eventName) => Settings.Has(eventName);

    public static void SetEventFired(string eventName) => Settings.SetString(eventName, eventName);

    /// <summary>Lets a one-time event be sent again.</summary>
    public static void ResetIsFired(string eventName) => Settings.Delete(eventName);

    private static void Log(string eventName, LogTo logType, bool isOneTimeEvent, PlatformAnalytics.Parameter parameter, object value)
    {
        // The value takes no part in the mark. After a one-time "buy" with "level" 5, marked as
        // "buylevel", the same event with "level" 7 is dropped, but "buy" with "price" still goes
        // out. Fired and ResetIsFired need this joined name to find the mark.
        string mark = eventName + parameter.Name;
        if (!CanLog(mark, isOneTimeEvent))
            return;
        if (logType is LogTo.Both or LogTo.Firebase)
            PlatformAnalytics.LogEvent(eventName, parameter);
        if (logType is LogTo.Both or LogTo.Engine)
            EngineAnalytics.CustomEvent(eventName, new Dictionary<string, object> { [parameter.Name] = value });
        if (isOneTimeEvent)
            SetEventFired(mark);
    }
}
