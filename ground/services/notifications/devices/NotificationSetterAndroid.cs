/*
 * Connects the setter interface to the static NotificationsAndroid class, which converts the
 * objects and passes them to DesktopNotifications. It holds no state of its own, so all instances
 * act on the same schedule.
 */
using System;
using System.Collections.Generic;
using System.Globalization;

namespace Quorvi.Notifications.Internal;

/// <summary>Hands notifications over to the device that the game runs on.</summary>
public sealed class NotificationSetterAndroid : INotificationSetter
{
    public void Init(bool logsEnabled) => NotificationsAndroid.Init(logsEnabled);

    public int GetCurrentStartNotifId() => NotificationsAndroid.GetCurrNum();

    /// <summary>
    /// The invariant culture keeps the text the same whatever the player's regional settings are.
    /// </summary>
    public string GetCurrentStartNotifIdString() => GetCurrentStartNotifId().ToString(CultureInfo.InvariantCulture);

    public void InitChannels(IReadOnlyList<NotificationChannel> channels)
    {
        foreach (NotificationChannel channel in channels)
            NotificationsAndroid.CreateChannel(channel);
    }

    public void SetNotification(Notification notification) => NotificationsAndroid.SetNotification(notification);

    public void Remove(int[] id) => NotificationsAndroid.Remove(id);

    public void RemoveAll(bool clearExisting) => NotificationsAndroid.RemoveAll(clearExisting);

    /// <summary>
    /// Deliberately empty body: the call is accepted and schedules nothing.
    /// </summary>
    public void SetTileNotificationWP8(string id, DateTime timeToFire)
    {
    }
}
