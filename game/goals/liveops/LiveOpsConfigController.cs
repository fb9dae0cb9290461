using System;
using Engine;

/// <summary>The running event. Whoever does something that earns points tells it here.</summary>
public sealed class LiveOpsConfigController : Component
{
    private static LiveOpsConfigController? instance;

    private LiveOpsConfig? current;
    private LiveOpsProgress? progress;
    private string? read;
    private bool isTakenOver;

    public static LiveOpsConfigController Instance => Life.Alive(instance) ? instance! : instance = SceneObject.Surviving<LiveOpsConfigController>();

    /// <summary>The event, as the configuration describes it; null where there is none that can be used.</summary>
    public LiveOpsConfig? config
    {
        get
        {
            // Somebody may ask before the configuration is there.
            if ((object?)read != FirebaseRemoteHelper.LiveOpsConfig)
                Read(FirebaseRemoteHelper.LiveOpsConfig);
            return current;
        }
    }

    /// <summary>Null where there is no event.</summary>
    public LiveOpsProgress? Progress => config == null ? null : progress;

    private static DateTime Now => ServerClock.Local;

    /// <summary>Points are earned.</summary>
    public static bool IsActive() => Instance.Lies(static (now, config) => now > config.liveOpsStartDate && now < config.liveOpsEndDate);

    /// <summary>It is announced and hasn't begun.</summary>
    public static bool CanShowButtonAndInactive() => Instance.Lies(static (now, config) => now > config.liveOpsShowButtonDate && now < config.liveOpsStartDate);

    /// <summary>While it runs and some days longer.</summary>
    public static bool CanCollectRewards() => Instance.Lies(static (now, config) => now > config.liveOpsStartDate && now < config.liveOpsCollectPrizeDate);

    /// <summary>A prize waits.</summary>
    public static bool CanShowIndicator() =>
        CanCollectRewards() && Instance.Progress is { } progress && (progress.BonusStepsToClaim > 0 || Instance.config!.prizes.Exists(progress.CanClaim));

    /// <summary>What a source brings now; 0 while no event runs.</summary>
    public static int GetPointsForTaskType(LiveOpsTaskType taskProgressType, int additionalId) =>
        IsActive() ? Instance.Progress!.PointsFor(taskProgressType, additionalId) : 0;

    /// <param name="additionalId">The blueprint pack, or the bracket of a cup's place; else 0.</param>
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

    /// <summary>An event without pictures of its own never runs.</summary>
    private bool Lies(Func<DateTime, LiveOpsConfig, bool> where)
    {
        if (config == null || LiveOpsSO.Instance.Find(config.id) == null)
            return false;
        DateTime now = Now;
        TakeOverIn(now);
        return where(now, config);
    }

    /// <summary>Only an event that can be seen takes the place of the last one: a built-in document of long ago, read for want of a network, must not erase its points.</summary>
    private void TakeOverIn(DateTime now)
    {
        if (isTakenOver || now <= config!.liveOpsShowButtonDate || now >= config.liveOpsCollectPrizeDate)
            return;
        isTakenOver = true;
        Progress!.TakeOver();
    }
}
