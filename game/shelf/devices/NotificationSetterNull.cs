using System;
using System.Collections.Generic;

namespace Quorvi.Notifications.Internal;

/// <summary>For a device without notifications: takes everything and shows nothing.</summary>
public class NotificationSetterNull : INotificationSetter
{
    public void Init(bool logsEnabled)
    {
    }

    public virtual int GetCurrentStartNotifId() => 0;

    public virtual string GetCurrentStartNotifIdString() => "0";

    public void InitChannels(IReadOnlyList<NotificationChannel> channels)
    {
    }

    public void SetNotification(Notification notification)
    {
    }

    public void Remove(int[] id)
    {
    }

    public void RemoveAll(bool clearExisting)
    {
    }

    public void SetTileNotificationWP8(string id, DateTime timeToFire)
    {
    }
}

/// <summary>For iOS devices, whose notifications are not built yet. It shows nothing and has no notification ids.</summary>
public sealed class NotificationSetterIos : NotificationSetterNull
{
    public override int GetCurrentStartNotifId() => -1;

    public override string GetCurrentStartNotifIdString() => "";
}
