/*
 * Throws NotImplementedException from every member, so using this setter fails at the first call
 * instead of losing notifications silently. NotificationSetterNull implements the same interface
 * but accepts the calls and does nothing, so the two can't be swapped without changing what
 * callers must handle.
 */
using System;
using System.Collections.Generic;

namespace Quorvi.Notifications.Internal;

/// <summary>For a device that the game doesn't support: every call throws.</summary>
public sealed class NotificationSetterWp8 : INotificationSetter
{
    public void Init(bool logsEnabled) => throw new NotImplementedException();

    /// <summary>
    /// Queries throw too: there is no fallback id like the 0 that NotificationSetterNull returns.
    /// </summary>
    public int GetCurrentStartNotifId() => throw new NotImplementedException();

    public string GetCurrentStartNotifIdString() => throw new NotImplementedException();

    public void InitChannels(IReadOnlyList<NotificationChannel> channels) => throw new NotImplementedException();

    public void SetNotification(Notification notification) => throw new NotImplementedException();

    public void Remove(int[] id) => throw new NotImplementedException();

    public void RemoveAll(bool clearExisting) => throw new NotImplementedException();

    public void SetTileNotificationWP8(string id, DateTime timeToFire) => throw new NotImplementedException();

    /// <summary>
    /// INotificationSetter doesn't demand this overload or the ones below, since
    /// NotificationSetterNull implements it without them.
    /// </summary>
    public void SetNotification(int id, DateTime timeToFire) => throw new NotImplementedException();

    public void SetNotification(int id, DateTime timeToFire, string status, string title, string content) => throw new NotImplementedException();

    public void SetNotification(string id, DateTime timeToFire, string status, string title, string content) => throw new NotImplementedException();

    public void SetRepeatingNotification(int id, DateTime timeToFire, long millisToRepeat) => throw new NotImplementedException();

    public void SetRepeatingNotification(int id, DateTime timeToFire, long millisToRepeat, string status, string title, string content) =>
        throw new NotImplementedException();
}
