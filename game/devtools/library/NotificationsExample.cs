/*
 * Draws a grid of buttons that set and remove sample notifications through the base class.
 * OnCreated initialises the base and then removes all notifications, so each start begins with
 * none. Most buttons go through Try, which fires after two seconds on a given channel, while one
 * button schedules four weekdays through CreateNotificationNextWeekday. Both ways end in
 * SetExampleNotif, which builds the notification.
 */
using System;
using Engine;
using Quorvi.Notifications;
using Quorvi.Notifications.Internal;

/// <summary>Buttons that try each kind of notification out.</summary>
public sealed class NotificationsExample : NotificationsBase<NotificationsExample>
{
    private const long Minute = 60_000;
    private const long Week = 604_800_000;
    private const double SecondsToFire = 2.0;
    private const double LeastHoursAhead = 4.0;

    public int targetHour = 17;
    public bool nativeLogsEnabled = true;

    /// <summary>The next date with this day of the week, at this hour. It can be today, even if the hour has passed.</summary>
    internal static DateTime NearestWeekday(DayOfWeek dayOfWeek, int hour)
    {
        DateTime now = Clock.Now;
        // Adding 7 keeps the remainder from going negative. From Friday (5) to Wednesday (3) it is
        // (3 + 7 - 5) % 7 = 5 days, and the same weekday gives 0.
        return now.Date.AddDays((dayOfWeek + 7 - now.DayOfWeek) % 7).AddHours(hour);
    }

    protected override void OnCreated()
    {
        InitInternal(nativeLogsEnabled);
        RemoveAll(true);
    }

    protected override void InitChannels() => channels = NotificationChannels.Create();

    protected override void OnDevGui()
    {
        GUIGrid.Button(0, 1, "Get notif\n id");
        GUIGrid.Button(1, 1, "Get notif\n id str");
        Try(2, 1, "Set repeat\nnotif", 2, NotificationManager.DefaultChannelId, "", Minute);
        Try(3, 1, "Set normal\nnotif", 3, NotificationManager.DefaultChannelId, "");
        if (GUIGrid.Button(4, 1, "Remove \nnotifs\n1,2"))
            Remove([1, 2]);
        if (GUIGrid.Button(5, 1, "Remove \nall\nnotifs"))
            RemoveAll(true);
        Try(0, 2, "Set high\n(urgent)\n notif", 2, NotificationManager.HighChannelId, "urgent");
        Try(1, 2, "Set normal\n(high)\n notif", 3, NotificationManager.DefaultChannelId, "high");
        Try(2, 2, "Set low\n(medium)\n notif", 1, NotificationManager.LowChannelId, "medium");
        Try(3, 2, "Set min\n(low)\n notif", 4, NotificationManager.SuperLowChannelId, "low");
        Try(4, 2, "Set none\n(off)\n notif", 4, NotificationManager.NoneChannelId, "off");
        // This button ends the method unless it is pressed, so a button added below it would be
        // drawn only in the pass of a click.
        if (!GUIGrid.Button(0, 3, "Set next\nday notif"))
            return;
        // Each weekday has its own id, 10 to 13, apart from the ids 1 to 4 of the other buttons.
        CreateNotificationNextWeekday(10, DayOfWeek.Wednesday, targetHour, repeating: false);
        CreateNotificationNextWeekday(11, DayOfWeek.Friday, targetHour, repeating: false);
        CreateNotificationNextWeekday(12, DayOfWeek.Saturday, targetHour, repeating: false);
        CreateNotificationNextWeekday(13, DayOfWeek.Sunday, targetHour, repeating: false);
    }

    /// <summary>
    /// Draws the button and acts on it in one call, so it has to run in each GUI pass. Zero for
    /// millisToRepeat is what the samples without repetition pass.
    /// </summary>
    private void Try(int column, int row, string label, int id, string channelId, string suffix, long millisToRepeat = 0)
    {
        if (GUIGrid.Button(column, row, label))
            SetExampleNotif(id, channelId, suffix, Clock.Now.AddSeconds(SecondsToFire), millisToRepeat, null);
    }

    private void CreateNotificationNextWeekday(int id, DayOfWeek day, int hour, bool repeating)
    {
        DateTime time = NearestWeekday(day, hour);
        // An hour that has passed or is less than four hours away moves to the next week. For
        // 17:00 on a Wednesday, pressing at 14:00 gives the following Wednesday, and pressing at
        // 12:00 gives the same day.
        if (time < Clock.Now.AddHours(LeastHoursAhead))
            time = time.AddDays(7);
        SetExampleNotif(id, NotificationManager.DefaultChannelId, "_" + day, time, repeating ? Week : 0, null);
    }

    private void SetExampleNotif(int id, string channelId, string exampleSuffix, DateTime time, long millisToRepeat, string? icon)
    {
        // Without a channel for this id, nothing is set and nothing is reported.
        if (GetChannel(channelId) is not { } channel)
            return;
        SetNotification(new Notification(id, channel)
        {
            TimeToFire = time,
            MillisToRepeat = millisToRepeat,
            Status = "example_status" + exampleSuffix,
            Title = "example_title" + exampleSuffix,
            Content = "example_content" + exampleSuffix,
            IconName = icon,
            ClearPreviousNotifications = false,
        });
    }
}
