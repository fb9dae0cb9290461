namespace Quorvi.Notifications.Internal;

/// <summary>Further calls that an earlier device needed. They do nothing now.</summary>
public static class NotificationsBinding
{
    public static void ClearLocalNotifications()
    {
    }

    public static void PrintDebugInfo()
    {
    }
}
