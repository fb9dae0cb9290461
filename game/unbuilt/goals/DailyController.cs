using Engine;

/// <summary>The window of the login calendar; there is none yet.</summary>
public sealed class DailyController : Component
{
    public void Show()
    {
    }
}
