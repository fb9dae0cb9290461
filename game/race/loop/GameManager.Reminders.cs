using System;
using Engine;
using Quorvi.Localization;

/// <summary>Schedules reminders for the time away. They say how much the race has earned.</summary>
public static partial class GameManager
{
    private const string Notif6hId = "notifications_6hours";
    private const string NotifTitle6hId = "notifications_title_6hours";
    private const string Notif24hId_1 = "notifications_24hours";
    private const string NotifTitle24hId_1 = "notifications_title_24hours";
    private const string Notif24hId_2 = "notifications_24hours_2";
    private const string NotifTitle24hId_2 = "notifications_title_24hours_2";

    /// <summary>The least hours between a reminder and the one before.</summary>
    private const int HoursApart = 5;

    /// <summary>After a six-hour reminder was due, no new one is scheduled for this many hours.</summary>
    private const double HoursOfPeace = 18;

    /// <summary>The due time of the last six-hour reminder. It may be in the future.</summary>
    private static readonly Saved<DateTime?> last6H = new("Last6H", null);

    public static void OnQuitNotifications()
    {
        DateTime now = Clock.Now;
        Set6HNotification(now.AddHours(6));
        Remind(now, TimeSpan.FromHours(24), first: true, HoursApart);
        Remind(now, TimeSpan.FromHours(48), first: false, HoursApart);
        Remind(now, TimeSpan.FromDays(5), first: true, 0);
        Remind(now, TimeSpan.FromDays(12), first: false, 0);
    }

    public static void Set6HNotification(DateTime time)
    {
        DateTime? last = last6H.Value;
        DateTime server = ServerClock.Now;
        if (last != null && server >= last && server <= last.Value.AddHours(HoursOfPeace))
            return;
        string earned = AddSoftFromOff.GetOfflineSoftAfterSecounds(TimeSpan.FromHours(6).TotalSeconds);
        NotificationManager.Instance.CreateNotification(
            time, LocalizationManager.GetText(NotifTitle6hId, earned), LocalizationManager.GetText(Notif6hId, earned), HoursApart);
        last6H.Value = server + (time - Clock.Now);
    }

    /// <summary>
    /// Called when the game ends. A reminder that is still waiting is then never shown, so it must not prevent the next one.
    /// </summary>
    public static void ForgetReminder()
    {
        if (last6H.Value > ServerClock.Now)
            last6H.Value = null;
    }

    private static void Remind(DateTime now, TimeSpan away, bool first, int hoursBetweenNotifications)
    {
        string earned = AddSoftFromOff.GetOfflineSoftAfterSecounds(away.TotalSeconds);
        string title = LocalizationManager.GetText(first ? NotifTitle24hId_1 : NotifTitle24hId_2, earned);
        string text = first ? LocalizationManager.GetText(Notif24hId_1, earned) : LocalizationManager.GetText(Notif24hId_2);
        NotificationManager.Instance.CreateNotification(now + away, title, text, hoursBetweenNotifications);
    }
}
