/*
 * Holds the channel list and the device setter that a concrete manager works with. InitInternal
 * prepares both, and the other public methods mostly forward to the setter.
 */
using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.Notifications.Internal;

/// <summary>A component that schedules notifications on its channels.</summary>
public abstract class NotificationsBase<T> : Component
    where T : NotificationsBase<T>
{
    protected INotificationSetter notifSetter = new NotificationSetterAndroid();
    protected List<NotificationChannel> channels = [];

    public string GetTag() => "[" + Object.Name + "] ";

    /// <summary>Call this before the first notification.</summary>
    public void InitInternal(bool enableLogs)
    {
        notifSetter.Init(enableLogs);
        // Has to run before the next line, because the subclass fills the list here and the setter
        // would otherwise receive an empty one.
        InitChannels();
        notifSetter.InitChannels(channels);
    }

    /// <summary>
    /// Ids must match exactly, including case. The result is null for an unknown id and also before
    /// InitInternal, while the list is still empty.
    /// </summary>
    public NotificationChannel? GetChannel(string id) => channels.Find(c => string.Equals(c.Id, id, StringComparison.Ordinal));

    public void SetNotification(Notification notification) => notifSetter.SetNotification(notification);

    public void Remove(int[] id) => notifSetter.Remove(id);

    public void RemoveAll(bool clearExisting) => notifSetter.RemoveAll(clearExisting);

    public int GetCurrentStartNotifId() => notifSetter.GetCurrentStartNotifId();

    public string GetCurrentStartNotifIdString() => notifSetter.GetCurrentStartNotifIdString();

    public void SetTileNotificationWP8(string id, DateTime timeToFire) => notifSetter.SetTileNotificationWP8(id, timeToFire);

    /// <summary>Fills <see cref="channels"/>.</summary>
    protected abstract void InitChannels();
}
