using System;
using Quorvi.Sponsors;

namespace Quorvi.Ads.Wrappers;

/// <summary>
/// The rewarded video of the client library. That tells of the reward and of the close apart, on any thread and in any order;
/// here they become one piece of news.
/// </summary>
public sealed class RewardedVideoWrapper : PlacementWrapper<RewardedPlacement>
{
    /// <summary>The second of the two may come so much later than the first.</summary>
    private const int FramesToWaitForEvents = 6;

    private volatile bool hasRewarded;
    private volatile bool receivedRewardEvent;
    private volatile bool receivedClosedEvent;
    private bool waitingForEvents;
    private int waitedFrames;

    /// <summary>It was closed; tells whether the reward was earned.</summary>
    public event Action<string, bool>? AdClosedEvent;

    public override void Release()
    {
        if (IsInitialized())
            placement.Rewarded -= OnRewarded;
        base.Release();
    }

    public override bool TryShow()
    {
        if (!IsLoaded())
            return false;
        receivedRewardEvent = receivedClosedEvent = hasRewarded = false;
        waitingForEvents = true;
        waitedFrames = 0;
        return base.TryShow();
    }

    /// <summary>Once a frame, on the main thread.</summary>
    public void JoinEvents()
    {
        if (!waitingForEvents || !(receivedClosedEvent || receivedRewardEvent))
            return;
        if (++waitedFrames <= FramesToWaitForEvents && !(receivedClosedEvent && receivedRewardEvent))
            return;
        waitingForEvents = false;
        TellClosed(hasRewarded);
    }

    public string GetDebugInfo() => $"Waited: {waitedFrames}/{FramesToWaitForEvents}";

    /// <summary>The client has only one such video, for all wrappers.</summary>
    protected override RewardedPlacement GetPlacement()
    {
        RewardedPlacement.Instance.Rewarded += OnRewarded;
        return RewardedPlacement.Instance;
    }

    protected override void OnClosed() => receivedClosedEvent = true;

    private void OnRewarded() => hasRewarded = receivedRewardEvent = true;

    /// <summary>Apart, since a method that keeps a value for later allocates room for it whenever it begins.</summary>
    private void TellClosed(bool rewarded) => pendingActionQueue.Enqueue(() => AdClosedEvent?.Invoke(id, rewarded));
}
