using System;
using System.Collections.Generic;

/// <summary>Where analytics and attribution events go on a desktop. Nothing leaves the machine.</summary>
public static class AnalyticsLog
{
    /// <summary>Told of every event: its destination, name and values.</summary>
    public static event Action<string, string, IReadOnlyDictionary<string, object>>? Written;

    public static void Write(string destination, string name, IReadOnlyDictionary<string, object> values) =>
        Written?.Invoke(destination, name, values);
}
