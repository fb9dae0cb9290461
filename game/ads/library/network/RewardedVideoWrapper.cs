using System;
using Quorvi.Sponsors;

namespace Quorvi.Ads.Wrappers;

/// <summary>Loads and shows rewarded videos. Joins the placement's two events, for the reward and for the close, into one.</summary>
public sealed class RewardedVideoWrapper : PlacementWrapper<RewardedPlacement>
{
    /// <summary>How many frames after the first event the second one may come.</summary>
    private const int FramesToWaitForEvents = 6;

    private volatile bool hasRewarded;
    private volatile bool receivedRewardEvent;
    private volatile bool receivedClosedEvent;
    private bool waitingForEvents;
    private int waitedFrames;

    /// <summary>The video was closed. The flag tells whether the reward was earned.</summary>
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

    /// <summary>Called once per frame, on the main thread.</summary>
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

    /// <summary>There is only one placement for rewarded videos, so all wrappers share it.</summary>
    protected override RewardedPlacement GetPlacement()
    {
        RewardedPlacement.Instance.Rewarded += OnRewarded;
        return RewardedPlacement.Instance;
    }

    protected override void OnClosed() => receivedClosedEvent = true;

    private void OnRewarded() => hasRewarded = receivedRewardEvent = true;

    /// <summary>If this lambda were inside <see cref="JoinEvents"/>, each call of that method would allocate memory.</summary>
    private void TellClosed(bool rewarded) => pendingActionQueue.Enqueue(() => AdClosedEvent?.Invoke(id, rewarded));
}
