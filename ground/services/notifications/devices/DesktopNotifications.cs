using System;
using System.Collections.Generic;
using Engine;

/// <summary>Keeps scheduled notifications with their times and has the desktop show them while the game is minimised.</summary>
public static class DesktopNotifications
{
    private static readonly List<NotifData> scheduled = [];

    /// <summary>The notifications that wait for their time.</summary>
    public static IReadOnlyList<NotifData> Scheduled => scheduled;

    /// <summary>Shows a notification on the desktop. Tests set their own method.</summary>
    public static Action<string, string> Show { get; set; } = DesktopShell.Notify;

    /// <summary>No frames run while the game is minimised, so <see cref="Host.Idle"/> looks for notifications that are due.</summary>
    public static void Init(bool logsEnabled) => Host.Idle = ShowDue;

    public static int GetCurrNum() => scheduled.Count;

    /// <summary>Does nothing: the desktop's own settings decide about sound and importance.</summary>
    public static void CreateChannel(NotifChannelData channel)
    {
    }

    public static void Schedule(NotifData data)
    {
        if (data.ClearPreviousNotifications)
            ClearAll(true);
        Clear(data.Id, true);
        scheduled.Add(data);
    }

    public static void Clear(int id, bool clearExisting) => scheduled.RemoveAll(n => n.Id == id);

    public static void ClearAll(bool clearExisting) => scheduled.Clear();

    internal static void ShowDue()
    {
        long now = (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;
        long newest = 0;
        foreach (NotifData waiting in scheduled)
        {
            if (waiting.MillisToFire <= now)
                newest = Math.Max(newest, waiting.MillisToFire);
        }
        for (int i = scheduled.Count - 1; i >= 0; i--)
        {
            NotifData due = scheduled[i];
            if (due.MillisToFire > now)
                continue;
            scheduled.RemoveAt(i);
            if (due.MillisToRepeat > 0)
                scheduled.Add(due with { MillisToFire = now + due.MillisToRepeat });
            // If the computer has slept, several are due at once. The newest makes the earlier ones out of date.
            if (due.MillisToFire == newest)
                Show(due.Title ?? "", due.Content ?? "");
        }
    }
}

/// <summary>A notification that <see cref="DesktopNotifications"/> can schedule.</summary>
public sealed record NotifData(
    int Id,
    long MillisToFire,
    long MillisToRepeat,
    string? Status,
    string? Title,
    string? Content,
    string? IconName,
    string ChannelId,
    bool ClearPreviousNotifications,
    bool Vibration,
    bool SoundEnabled,
    string? CustomSoundName);

/// <summary>The sound and other settings of a group of notifications.</summary>
public sealed record NotifChannelData(
    string Id,
    string? DisplayName,
    string? Description,
    int Importance,
    bool SoundEnabled,
    string? CustomSound,
    bool Vibrating);
