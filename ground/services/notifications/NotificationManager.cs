using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Notifications;
using Quorvi.Notifications.Internal;

/// <summary>Collects the reminders for a player who is away, spaces them and schedules them when the game goes to the background.</summary>
public sealed class NotificationManager : NotificationsBase<NotificationManager>
{
    public const string HighChannelId = "high_importance";
    public const string DefaultChannelId = "basic";
    public const string LowChannelId = "low_importance";
    public const string SuperLowChannelId = "s_low_importance";
    public const string NoneChannelId = "none_importance";

    private static readonly List<NotificationData> notifications = [];
    private static NotificationManager? instance;

    public static NotificationManager Instance =>
        Life.Alive(instance) ? instance : instance = new SceneObject("").Add<NotificationManager>();

    public void Init()
    {
        InitInternal(false);
        DeleteAllNotifications();
    }

    /// <summary>Cancels the scheduled reminders, and deletes those that aren't scheduled yet.</summary>
    public void DeleteAllNotifications()
    {
        RemoveAll(true);
        notifications.Clear();
    }

    /// <summary>Adds a reminder. Only <see cref="SetNotifications"/> schedules it on the device.</summary>
    public void CreateNotification(DateTime date, string title, string content, int hoursBetweenNotifications)
    {
        if (GetChannel(DefaultChannelId) is not { } channel)
            return;
        var notification = new Notification(notifications.Count, channel)
        {
            TimeToFire = date,
            Status = "",
            Title = title,
            Content = content,
            ClearPreviousNotifications = false,
        };
        notifications.Add(new NotificationData(notification, hoursBetweenNotifications));
    }

    /// <summary>Postpones reminders that would come too soon after the one before, then schedules all.</summary>
    public void SetNotifications()
    {
        notifications.Sort(new NotificatonDataComparer());
        for (int i = 1; i < notifications.Count; i++)
        {
            DateTime earliest = notifications[i - 1].notification.TimeToFire.AddHours(notifications[i].hoursBetweenNotifications);
            if (notifications[i].notification.TimeToFire < earliest)
                notifications[i].notification.TimeToFire = earliest;
        }
        foreach (NotificationData data in notifications)
            SetNotification(data.notification);
    }

    protected override void InitChannels() => channels = NotificationChannels.Create();
}
