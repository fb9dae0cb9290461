namespace Quorvi.Notifications.Internal;

/// <summary>Notification calls for older devices. They do nothing.</summary>
public static class NotificationsBinding
{
    public static void ClearLocalNotifications()
    {
    }

    public static void PrintDebugInfo()
    {
    }
}
