using System.Collections.Generic;
using Quorvi.Notifications;

/// <summary>A waiting reminder and the hours that must lie between it and the one before.</summary>
public sealed record NotificationData(Notification notification, int hoursBetweenNotifications);

/// <summary>Sorts earlier reminders first.</summary>
public sealed class NotificatonDataComparer : IComparer<NotificationData>
{
    public int Compare(NotificationData? x, NotificationData? y) =>
        x!.notification.TimeToFire.CompareTo(y!.notification.TimeToFire);
}
