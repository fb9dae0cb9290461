using System.Collections.Generic;

/// <summary>The second analytics service of the game: events with a map of values.</summary>
public static class EngineAnalytics
{
    public static void CustomEvent(string name) => CustomEvent(name, new Dictionary<string, object>());

    public static void CustomEvent(string name, IReadOnlyDictionary<string, object> values) => AnalyticsLog.Write("engine", name, values);
}
