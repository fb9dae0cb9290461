using System;
using System.Globalization;
using Engine;

namespace Quorvi.Notifications.Internal;

/// <summary>The binding to the notifications of earlier devices, which know no channels: texts, times and ids only.</summary>
public static class EarlierNotificationsAndroid
{
    private const string NoChannel = "";

    public static void Init()
    {
        DesktopNotifications.Init(false);
        Log.Info("Initing managed at: " + NotificationsAndroid.GetMillisFromDate(Clock.Now).ToString(CultureInfo.InvariantCulture));
    }

    public static int GetCurrNum() => DesktopNotifications.GetCurrNum();

    public static void SetNotification(int id, DateTime timeToFire) => Schedule(id, timeToFire, 0);

    public static void SetNotification(int id, DateTime timeToFire, string status, string title, string content) =>
        Schedule(id, timeToFire, 0, status, title, content);

    public static void SetRepeatingNotification(int id, DateTime timeToFire, long millisToRepeat) => Schedule(id, timeToFire, millisToRepeat);

    public static void SetRepeatingNotification(int id, DateTime timeToFire, long millisToRepeat, string status, string title, string content) =>
        Schedule(id, timeToFire, millisToRepeat, status, title, content);

    public static void Remove(int id) => DesktopNotifications.Clear(id, true);

    public static void RemoveAll(bool clearExisting) => DesktopNotifications.ClearAll(clearExisting);

    private static void Schedule(int id, DateTime timeToFire, long millisToRepeat, string? status = null, string? title = null, string? content = null) =>
        DesktopNotifications.Schedule(new NotifData(
            id, NotificationsAndroid.GetMillisFromDate(timeToFire), millisToRepeat, status, title, content, null, NoChannel, false, false, false, null));
}
