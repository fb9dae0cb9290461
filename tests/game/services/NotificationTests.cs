/*
 * Checks the way of a reminder from the game's queue to the desktop's list of scheduled
 * notifications, and from there to the screen. NotificationManager collects reminders and hands
 * them over in SetNotifications, while the two Android classes write to the list directly. Nothing
 * appears by itself: a test moves the clock and then calls ShowDue.
 */
using System;
using System.Linq;
using Engine;
using Quorvi.Notifications;
using Quorvi.Notifications.Internal;
using Xunit;

namespace Game.Tests;

public sealed class NotificationTests : GameTest
{
    [Theory]
    [InlineData("10:00/0 10:30/2 13:00/2", "10:00 12:00 14:00")]
    [InlineData("10:00/3 10:00/3", "10:00 13:00")]
    [InlineData("12:00/2 10:00/0", "10:00 12:00")]
    [InlineData("11:00/5", "11:00")]
    public void RemindersKeepTheirDistance(string queued, string scheduled)
    {
        NotificationManager manager = NotificationManager.Instance;
        // Created before Init, this reminder must not appear in any of the results.
        manager.CreateNotification(Clock.Now, "too", "early", 0);
        manager.Init();
        foreach (string[] reminder in queued.Split(' ').Select(r => r.Split('/')))
            manager.CreateNotification(Clock.Now.Date + TimeSpan.Parse(reminder[0]), "title", "text", reminder[1][0] - (int)'0');
        Assert.Empty(DesktopNotifications.Scheduled);
        manager.SetNotifications();
        Assert.Equal(scheduled, string.Join(' ', DesktopNotifications.Scheduled.Select(n => DateTime.UnixEpoch.AddMilliseconds(n.MillisToFire).ToString("HH:mm")).Order()));
        manager.DeleteAllNotifications();
        Assert.Empty(DesktopNotifications.Scheduled);
    }

    [Fact]
    public void ADueNotificationShowsOnceAndARepeatedOneAgain()
    {
        string shown = "";
        DesktopNotifications.Show = (title, _) => shown += title;
        var channel = new NotificationChannel("any");
        foreach ((int id, string title, int minutes, long repeat) in new[] { (1, "a", 10, 0L), (2, "b", 20, 0L), (3, "c", 10, 900_000L) })
        {
            NotificationsAndroid.SetNotification(new Notification(id, channel)
            {
                Title = title, TimeToFire = Clock.Now.AddMinutes(minutes), MillisToRepeat = repeat, ClearPreviousNotifications = false,
            });
        }
        // The checks come 9, 11, 12, 20 and 30 minutes after the start. "c" and "a" are due at 10
        // and show at 11, "c" first although it was set last. "c" repeats after 900,000 ms, or 15
        // minutes, so it is not due at 20 but is at 30.
        foreach (int minutes in new[] { 9, 2, 1, 8, 10 })
        {
            Clock.SetDate(Clock.UtcNow.AddMinutes(minutes));
            DesktopNotifications.ShowDue();
            shown += "|";
        }
        Assert.Equal("|ca||b|c|", shown);
    }

    [Fact]
    public void AfterTheComputerHasSleptOnlyTheNewestReminderShows()
    {
        string shown = "";
        DesktopNotifications.Show = (title, _) => shown += title;
        NotificationManager.Instance.Init();
        foreach ((string title, int hours) in new[] { ("a", 6), ("c", 48), ("b", 24), ("d", 120) })
            NotificationManager.Instance.CreateNotification(Clock.Now.AddHours(hours), title, "", 0);
        NotificationManager.Instance.SetNotifications();
        // After 50 hours "a", "b" and "c" are overdue, and the latest of them, "c", stands for all
        // three. "d" is due at 120 hours and shows at the second check, at 150.
        foreach (int hours in new[] { 50, 100 })
        {
            Clock.SetDate(Clock.UtcNow.AddHours(hours));
            DesktopNotifications.ShowDue();
        }
        Assert.Equal("cd", shown);
    }

    /// <summary>The test runs on Monday, 2 March, at noon. Day 0 is Sunday.</summary>
    [Theory]
    [InlineData(1, 13, "02 13:30")]
    [InlineData(1, 11, "09 11:30")]
    [InlineData(0, 11, "08 11:30")]
    public void OnAnOlderDeviceANotificationForAWeekdayComesOnTheNextSuchDay(int day, int hour, string fires)
    {
        EarlierNotificationsAndroid.SetNotification(3, day, hour, 30);
        EarlierNotificationsAndroid.SetNotification("4", Clock.Now, "status", "title", "content");
        Assert.Equal(fires, DateTime.UnixEpoch.AddMilliseconds(DesktopNotifications.Scheduled[0].MillisToFire).ToString("dd HH:mm"));
        EarlierNotificationsAndroid.ClearFew(1, true);
        Assert.Equal(4, Assert.Single(DesktopNotifications.Scheduled).Id);
    }

    [Fact]
    public void AQuietChannelNeverAsksForSound()
    {
        var quiet = new NotificationChannel("quiet") { Importance = NotificationChannel.ChannelImportance.Low, SoundEnabled = true };
        NotificationsAndroid.SetNotification(new Notification(4, quiet) { TimeToFire = Clock.Now });
        // Both notifications share this channel object. The first stays silent after the change,
        // so sound is decided when a notification is set.
        quiet.Importance = NotificationChannel.ChannelImportance.Default;
        NotificationsAndroid.SetNotification(new Notification(5, quiet) { TimeToFire = Clock.Now, ClearPreviousNotifications = false });
        Assert.Equal([false, true], DesktopNotifications.Scheduled.Select(n => n.SoundEnabled));
        // No notification has the id 7, which must not disturb the removal of 4.
        NotificationsAndroid.Remove([4, 7]);
        Assert.Equal(5, Assert.Single(DesktopNotifications.Scheduled).Id);
    }
}
