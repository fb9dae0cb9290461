using System;
using System.Collections.Generic;
using System.Threading;
using Engine;

/// <summary>Keeps scheduled notifications with their times and has the desktop show them while the game is minimised.</summary>
public static class DesktopNotifications
{
    private static readonly Dictionary<int, (NotifData Data, Timer? Timer)> scheduled = [];

    /// <summary>What waits for its time, by id.</summary>
    public static IEnumerable<NotifData> Scheduled
    {
        get
        {
            foreach ((NotifData data, _) in scheduled.Values)
                yield return data;
        }
    }

    public static void Init(bool logsEnabled)
    {
    }

    public static int GetCurrNum() => scheduled.Count;

    /// <summary>A desktop has one kind of notification: its own settings rule sound and importance.</summary>
    public static void CreateChannel(NotifChannelData channel)
    {
    }

    public static void Schedule(NotifData data)
    {
        if (data.ClearPreviousNotifications)
            ClearAll(true);
        Clear(data.Id, true);
        scheduled[data.Id] = (data, Clock.IsByHand ? null : StartTimer(data));
    }

    public static void Clear(int id, bool clearExisting)
    {
        if (scheduled.Remove(id, out (NotifData Data, Timer? Timer) entry))
            entry.Timer?.Dispose();
    }

    public static void ClearAll(bool clearExisting)
    {
        foreach ((_, Timer? timer) in scheduled.Values)
            timer?.Dispose();
        scheduled.Clear();
    }

    /// <summary>No frame runs while the game is minimised: the system's timer does the waiting.</summary>
    private static Timer StartTimer(NotifData data)
    {
        double wait = Math.Max(0.0, data.MillisToFire - (Clock.UtcNow - DateTime.UnixEpoch).TotalMilliseconds);
        return new Timer(
            _ => DesktopShell.Notify(data.Title ?? "", data.Content ?? ""),
            null,
            TimeSpan.FromMilliseconds(Math.Min(wait, uint.MaxValue - 2)),
            data.MillisToRepeat > 0 ? TimeSpan.FromMilliseconds(data.MillisToRepeat) : Timeout.InfiniteTimeSpan);
    }
}

/// <summary>A notification in the form that the device takes.</summary>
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

/// <summary>A channel in the form that the device takes.</summary>
public sealed record NotifChannelData(
    string Id,
    string? DisplayName,
    string? Description,
    int Importance,
    bool SoundEnabled,
    string? CustomSound,
    bool Vibrating);
