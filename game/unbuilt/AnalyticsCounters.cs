using Engine;

/// <summary>Counts what the player does over all sessions; nothing is counted yet.</summary>
public sealed class AnalyticsCounters : Component
{
    public int stagesSinceStart;
    public int stagesSinceFirstStart;
    public int car_id;

    public static AnalyticsCounters? instance => null;

    public static void Init()
    {
    }
}
