namespace Quorvi.Notifications.Internal;

/// <summary>What one device once needed besides; no device needs it any more.</summary>
public static class NotificationsBinding
{
    public static void ClearLocalNotifications()
    {
    }

    public static void PrintDebugInfo()
    {
    }
}
