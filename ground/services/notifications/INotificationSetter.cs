/*
 * Separates NotificationsBase from the device: the base class calls Init first, then InitChannels
 * with its filled list, and passes its later scheduling and removal calls on unchanged.
 */
using System;
using System.Collections.Generic;

namespace Quorvi.Notifications.Internal;

/// <summary>Hands notifications over to one kind of device.</summary>
public interface INotificationSetter
{
    void Init(bool logsEnabled);

    int GetCurrentStartNotifId();

    string GetCurrentStartNotifIdString();

    void InitChannels(IReadOnlyList<NotificationChannel> channels);

    void SetNotification(Notification notification);

    void Remove(int[] id);

    void RemoveAll(bool clearExisting);

    void SetTileNotificationWP8(string id, DateTime timeToFire);
}
