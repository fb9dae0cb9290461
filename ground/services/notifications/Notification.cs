using System;
using System.Globalization;
using Quorvi.Notifications.Internal;

namespace Quorvi.Notifications;

/// <summary>A reminder that the device shows at a set time while the game is in the background.</summary>
public sealed class Notification
{
    public Notification(int id, NotificationChannel channel)
    {
        Id = id;
        IdString = id.ToString(CultureInfo.InvariantCulture);
        Channel = channel;
    }

    public int Id { get; set; }

    public string IdString { get; set; }

    /// <summary>When to show it, on the player's clock.</summary>
    public DateTime TimeToFire { get; set; }

    /// <summary>0 for a notification that is shown only once.</summary>
    public long MillisToRepeat { get; set; }

    public string? Status { get; set; }

    public string? Title { get; set; }

    public string? Content { get; set; }

    /// <summary>Null: the device's usual icon.</summary>
    public string? IconName { get; set; }

    public bool ClearPreviousNotifications { get; set; } = true;

    public NotificationChannel Channel { get; set; }
}
