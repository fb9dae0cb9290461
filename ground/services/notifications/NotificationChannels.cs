/*
 * Builds the channel list that NotificationManager stores during InitInternal, which then goes to
 * the device setter. Notifications refer to these channel objects, and their sound and vibration
 * are read from them at scheduling. CreateNotification looks up the DefaultChannelId entry and
 * adds no reminder if it is missing, so that entry has to stay.
 */
using System.Collections.Generic;
using Quorvi.Notifications.Internal;

/// <summary>The game's notification channels, from the highest importance to the lowest.</summary>
internal static class NotificationChannels
{
    /// <summary>
    /// Returns a new list with new channel objects on each call, so changing one list's channels
    /// leaves another's alone.
    /// </summary>
    public static List<NotificationChannel> Create() =>
    [
        new NotificationChannel(NotificationManager.HighChannelId)
        {
            // High is 4, above Low at 2, so the importance lets SoundEnabled take effect here.
            DisplayName = "High importance notifications",
            Description = "Only high importance notifs",
            Importance = NotificationChannel.ChannelImportance.High,
            VibrationEnabled = true,
            SoundEnabled = true,
            CustomSoundName = "custom_sound",
        },
        new NotificationChannel(NotificationManager.DefaultChannelId)
        {
            DisplayName = "Basic notifications",
            Description = "All of the notifications",
            VibrationEnabled = true,
        },
        new NotificationChannel(NotificationManager.LowChannelId)
        {
            DisplayName = "Low importance notifications",
            Description = "Only low importance notifs",
            Importance = NotificationChannel.ChannelImportance.Low,
        },
        new NotificationChannel(NotificationManager.SuperLowChannelId)
        {
            DisplayName = "Super low importance notifications",
            Description = "Only super low importance notifs",
            Importance = NotificationChannel.ChannelImportance.Low,
        },
        new NotificationChannel(NotificationManager.NoneChannelId)
        {
            DisplayName = "The lowest importance notifications",
            Description = "Only the lowest importance notifs",
            Importance = NotificationChannel.ChannelImportance.None,
        },
    ];
}
