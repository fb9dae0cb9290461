/// <summary>Reports the way through the leagues; nothing listens yet.</summary>
public static class TournamentsAnalytics
{
    public static bool StageChange() => false;

    public static void TrySendAnalytics()
    {
    }
}
