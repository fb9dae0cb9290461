using Engine;

/// <summary>The base of the menu badges; there are none yet.</summary>
public class IngameNotificationController : Component
{
    public void StartNotifications()
    {
    }

    public void ForceSetNotification()
    {
    }
}
