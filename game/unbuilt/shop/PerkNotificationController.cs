/// <summary>The badge on the shop's tab; there is none yet.</summary>
public sealed class PerkNotificationController : IngameNotificationController
{
    public static PerkNotificationController? instance => null;

    /// <summary>There is something new in the shop.</summary>
    public void NotificationEvent()
    {
    }
}
