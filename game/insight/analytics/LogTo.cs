/// <summary>Which analytics services get an event.</summary>
public enum LogTo
{
    Both = 0,

    /// <summary>Only <see cref="PlatformAnalytics"/>.</summary>
    Firebase = 1,

    /// <summary>Only <see cref="EngineAnalytics"/>.</summary>
    Engine = 2,
}
