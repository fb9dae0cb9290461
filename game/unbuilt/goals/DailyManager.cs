/// <summary>The login calendar; there is none yet.</summary>
public sealed class DailyManager
{
    private static DailyManager? instance;

    public static DailyManager Instance => instance ??= new DailyManager();

    public bool CanCollectDaily() => false;

    public void Init()
    {
    }

    public void SetNotification()
    {
    }
}
