using System.Collections.Generic;

/// <summary>Writes events for the destination "engine" to the <see cref="AnalyticsLog"/>.</summary>
public static class EngineAnalytics
{
    public static void CustomEvent(string name) => CustomEvent(name, new Dictionary<string, object>());

    public static void CustomEvent(string name, IReadOnlyDictionary<string, object> values) => AnalyticsLog.Write("engine", name, values);
}
