/*
 * Turns the mutable Notification and NotificationChannel objects into immutable records at the
 * moment of the call. Later changes to a notification or its channel therefore don't reach what is
 * already scheduled; it has to be set again.
 */
using System;
using Engine;

namespace Quorvi.Notifications.Internal;

/// <summary>Converts notifications and channels into the records that <see cref="DesktopNotifications"/> takes, and passes them on.</summary>
public static class NotificationsAndroid
{
    public static void Init(bool logsEnabled) => DesktopNotifications.Init(logsEnabled);

    public static int GetCurrNum() => DesktopNotifications.GetCurrNum();

    public static void CreateChannel(NotificationChannel channel) => DesktopNotifications.CreateChannel(new NotifChannelData(
        channel.Id,
        channel.DisplayName,
        channel.Description,
        (int)channel.Importance,
        channel.SoundEnabled,
        channel.CustomSoundName,
        channel.VibrationEnabled));

    /// <summary>
    /// ShowDue compares times in UTC, so the player's time is converted first: with a Clock.Zone of
    /// two hours, 14:00 becomes 12:00 UTC. Sound needs both the channel's switch and an importance
    /// above Low, so a Low channel stays silent even with SoundEnabled set.
    /// </summary>
    public static void SetNotification(Notification notif) => DesktopNotifications.Schedule(new NotifData(
        notif.Id,
        GetMillisFromDate(notif.TimeToFire),
        notif.MillisToRepeat,
        notif.Status,
        notif.Title,
        notif.Content,
        notif.IconName,
        notif.Channel.Id,
        notif.ClearPreviousNotifications,
        notif.Channel.VibrationEnabled,
        notif.Channel.SoundEnabled && notif.Channel.DoesImportanceAllowSounds,
        notif.Channel.CustomSoundName));

    public static void Remove(int[] ids)
    {
        foreach (int id in ids)
            Remove(id);
    }

    /// <summary>
    /// Drops the entry with this id; an id that isn't scheduled changes nothing.
    /// </summary>
    public static void Remove(int id) => DesktopNotifications.Clear(id, true);

    public static void RemoveAll(bool clearExisting) => DesktopNotifications.ClearAll(clearExisting);

    /// <summary>A moment on the player's clock in milliseconds since the Unix epoch.</summary>
    public static long GetMillisFromDate(DateTime date) => (long)(date - Clock.Zone - DateTime.UnixEpoch).TotalMilliseconds;
}
