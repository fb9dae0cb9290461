/// <summary>The events of some days; none runs yet.</summary>
public static class LiveOpsConfigController
{
    public static void AddProgress(LiveOpsTaskType type, int extraId)
    {
    }
}
