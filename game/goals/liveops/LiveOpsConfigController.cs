using System;
using System.Linq;
using Engine;

/// <summary>The current event. Code that gives the player points for it calls <see cref="AddProgress(LiveOpsTaskType, int)"/>.</summary>
public sealed class LiveOpsConfigController : Component
{
    private static LiveOpsConfigController? instance;

    private LiveOpsConfig? current;
    private LiveOpsProgress? progress;
    private string? read;
    private bool isTakenOver;

    public static LiveOpsConfigController Instance => Life.Alive(instance) ? instance! : instance = SceneObject.Surviving<LiveOpsConfigController>();

    /// <summary>The event from the remote configuration; null if there is none or it can't be used.</summary>
    public LiveOpsConfig? config
    {
        get
        {
            // The remote configuration may arrive after the first call, so its text is compared each time.
            if ((object?)read != FirebaseRemoteHelper.LiveOpsConfig)
                Read(FirebaseRemoteHelper.LiveOpsConfig);
            return current;
        }
    }

    /// <summary>The player's points in the event; null if there is no event.</summary>
    public LiveOpsProgress? Progress => config == null ? null : progress;

    private static DateTime Now => ServerClock.Local;

    /// <summary>Whether the event is running, so that points can be earned.</summary>
    public static bool IsActive() => Instance.Lies(static (now, config) => now > config.liveOpsStartDate && now < config.liveOpsEndDate);

    /// <summary>Whether the event is announced but hasn't begun.</summary>
    public static bool CanShowButtonAndInactive() => Instance.Lies(static (now, config) => now > config.liveOpsShowButtonDate && now < config.liveOpsStartDate);

    /// <summary>Whether prizes can be claimed: while the event runs, and for some days after it.</summary>
    public static bool CanCollectRewards() => Instance.Lies(static (now, config) => now > config.liveOpsStartDate && now < config.liveOpsCollectPrizeDate);

    /// <summary>How many prizes can be claimed now. The steps of the bonus are claimed together and count as one.</summary>
    public static int CountPrizes() => CanCollectRewards() && Instance.Progress is { } progress
        ? Instance.config!.prizes.Count(progress.CanClaim) + (progress.BonusStepsToClaim > 0 ? 1 : 0)
        : 0;

    public static bool CanShowIndicator() => CountPrizes() > 0;

    /// <summary>The points that a source brings now; 0 while no event runs.</summary>
    public static int GetPointsForTaskType(LiveOpsTaskType taskProgressType, int additionalId) =>
        IsActive() ? Instance.Progress!.PointsFor(taskProgressType, additionalId) : 0;

    /// <param name="additionalId">
    /// For blueprint packs the index among those that cost diamonds, for cups the index of the prize bracket, otherwise 0.
    /// </param>
    public static void AddProgress(LiveOpsTaskType taskProgressType, int additionalId)
    {
        if (IsActive())
            Instance.Progress!.Add(taskProgressType, additionalId);
    }

    public static void AddProgress(int progress)
    {
        if (IsActive())
            Instance.Progress!.Add(progress);
    }

    private void Read(string? text)
    {
        read = text;
        current = text is { Length: > 0 } ? LiveOpsConfig.Read(text) : null;
        progress = current == null ? null : new LiveOpsProgress(current);
        isTakenOver = false;
    }

    /// <summary>Whether the event's dates fulfil a condition. Never true for an event without a row in <see cref="LiveOpsSO"/>.</summary>
    private bool Lies(Func<DateTime, LiveOpsConfig, bool> where)
    {
        if (config == null || LiveOpsSO.Instance.Find(config.id) == null)
            return false;
        DateTime now = Now;
        TakeOverIn(now);
        return where(now, config);
    }

    /// <summary>Deletes the previous event's points. An outdated configuration must not delete the points of a newer event.</summary>
    private void TakeOverIn(DateTime now)
    {
        if (isTakenOver || now <= config!.liveOpsShowButtonDate || now >= config.liveOpsCollectPrizeDate)
            return;
        isTakenOver = true;
        Progress!.TakeOver();
    }
}
