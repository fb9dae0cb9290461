using System;
using System.Globalization;
using Engine;

namespace Quorvi.Notifications.Internal;

/// <summary>Schedules notifications on older devices, which have no notification channels.</summary>
public static class EarlierNotificationsAndroid
{
    private const string NoChannel = "";

    private static string? defaultTitle;

    public static void Init()
    {
        DesktopNotifications.Init(false);
        Log.Info("Initing managed at: " + NotificationsAndroid.GetMillisFromDate(Clock.Now).ToString(CultureInfo.InvariantCulture));
    }

    public static int GetCurrNum() => DesktopNotifications.GetCurrNum();

    /// <summary>Uses the game's name as the title of all later notifications that have none.</summary>
    public static void SetDefaultStrings() => defaultTitle = AppInfo.Name;

    public static void SetNotification(int id, DateTime timeToFire) => Schedule(id, timeToFire);

    public static void SetNotification(int id, DateTime timeToFire, string status, string title, string content) =>
        Schedule(id, timeToFire, 0, status, title, content);

    /// <param name="id">Any text. "5" is the same notification as the number 5.</param>
    public static void SetNotification(string id, DateTime timeToFire, string status, string title, string content) => Schedule(
        int.TryParse(id, CultureInfo.InvariantCulture, out int number) ? number : id.GetHashCode(StringComparison.Ordinal), timeToFire, 0, status, title, content);

    /// <param name="dayOfWeek">0 for Sunday. If that is today and the time has passed, the notification comes a week later.</param>
    public static void SetNotification(int id, int dayOfWeek, int hour, int minute) => Schedule(id, Next(dayOfWeek, hour, minute));

    public static void SetNotification(int id, int dayOfWeek, int hour, int minute, string status, string title, string content) =>
        Schedule(id, Next(dayOfWeek, hour, minute), 0, status, title, content);

    /// <param name="idString">The id as a text. It is ignored: only the number counts.</param>
    public static void SetNotification(
        int id, string idString, DateTime timeToFire, long millisToRepeat, string status, string title, string content, bool vibrate, string customSoundId) =>
        Schedule(id, timeToFire, millisToRepeat, status, title, content, vibrate, customSoundId);

    public static void SetRepeatingNotification(int id, DateTime timeToFire, long millisToRepeat) => Schedule(id, timeToFire, millisToRepeat);

    public static void SetRepeatingNotification(int id, DateTime timeToFire, long millisToRepeat, string status, string title, string content) =>
        Schedule(id, timeToFire, millisToRepeat, status, title, content);

    public static void Remove(int id) => DesktopNotifications.Clear(id, true);

    /// <summary>Does nothing: these devices can only remove one id at a time.</summary>
    public static void Remove(int[] ids)
    {
    }

    /// <summary>Removes this many notifications from the start of the list.</summary>
    public static void ClearFew(int count, bool clearExisting)
    {
        for (; count > 0 && GetCurrNum() > 0; count--)
            DesktopNotifications.Clear(DesktopNotifications.Scheduled[0].Id, clearExisting);
    }

    public static void RemoveAll(bool clearExisting) => DesktopNotifications.ClearAll(clearExisting);

    private static DateTime Next(int dayOfWeek, int hour, int minute)
    {
        DateTime now = Clock.Now;
        DateTime time = now.Date.AddDays((dayOfWeek + 7 - (int)now.DayOfWeek) % 7).AddHours(hour).AddMinutes(minute);
        return time > now ? time : time.AddDays(7);
    }

    private static void Schedule(
        int id, DateTime timeToFire, long millisToRepeat = 0, string? status = null, string? title = null, string? content = null, bool vibrate = false, string? sound = null) =>
        DesktopNotifications.Schedule(new NotifData(
            id, NotificationsAndroid.GetMillisFromDate(timeToFire), millisToRepeat, status, title ?? defaultTitle, content, null, NoChannel, false, vibrate, sound != null, sound));
}
