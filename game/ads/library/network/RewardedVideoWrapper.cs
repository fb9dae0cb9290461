using System;
using Quorvi.Networking;
using Quorvi.Sponsors;

namespace Quorvi.Ads.Wrappers;

/// <summary>
/// The rewarded video of the client library. That tells of the reward and of the close apart, on any thread and in any order;
/// here they become one piece of news.
/// </summary>
public sealed class RewardedVideoWrapper
{
    /// <summary>The second of the two may come so much later than the first.</summary>
    private const int FramesToWaitForEvents = 6;

    private RewardedPlacement placement = null!;
    private IBlockingQueue<Action> pendingActionQueue = null!;
    private volatile bool isLoading;
    private volatile bool hasRewarded;
    private volatile bool receivedRewardEvent;
    private volatile bool receivedClosedEvent;
    private bool initialized;
    private bool waitingForEvents;
    private int waitedFrames;

    public event Action<string>? AdLoadSuccessEvent;

    public event Action<string, string>? AdLoadFailEvent;

    public event Action<string>? AdWillPlayEvent;

    /// <summary>It was closed; tells whether the reward was earned.</summary>
    public event Action<string, bool>? AdClosedEvent;

    public string id { get; private set; } = "";

    public void Create(string id, IBlockingQueue<Action> pendingActionQueue)
    {
        if (initialized)
            return;
        this.id = id;
        this.pendingActionQueue = pendingActionQueue;
        placement = RewardedPlacement.Instance;
        placement.Loaded += OnLoaded;
        placement.FailedToLoad += OnFailed;
        placement.Opening += OnOpening;
        placement.Closed += OnClosed;
        placement.Rewarded += OnRewarded;
        initialized = true;
    }

    /// <summary>The client has only one such video: whoever gives way to a new wrapper must stop listening to it.</summary>
    public void Release()
    {
        if (!initialized)
            return;
        placement.Loaded -= OnLoaded;
        placement.FailedToLoad -= OnFailed;
        placement.Opening -= OnOpening;
        placement.Closed -= OnClosed;
        placement.Rewarded -= OnRewarded;
        initialized = false;
    }

    public bool IsInitialized() => initialized;

    public bool IsLoading() => initialized && isLoading;

    public bool IsLoaded() => initialized && placement.IsLoaded;

    public void Load()
    {
        if (!initialized || isLoading || IsLoaded())
            return;
        isLoading = true;
        placement.Load(Requests.Build());
    }

    public bool TryShow()
    {
        if (!IsLoaded())
            return false;
        receivedRewardEvent = receivedClosedEvent = hasRewarded = false;
        waitingForEvents = true;
        waitedFrames = 0;
        placement.Show();
        return true;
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

    /// <summary>Apart, since a method that keeps a value for later allocates room for it whenever it begins.</summary>
    private void TellClosed(bool rewarded) => pendingActionQueue.Enqueue(() => AdClosedEvent?.Invoke(id, rewarded));

    public string GetDebugInfo() => $"Waited: {waitedFrames}/{FramesToWaitForEvents}";

    private void OnLoaded()
    {
        isLoading = false;
        pendingActionQueue.Enqueue(() => AdLoadSuccessEvent?.Invoke(id));
    }

    private void OnFailed(string? message)
    {
        isLoading = false;
        pendingActionQueue.Enqueue(() => AdLoadFailEvent?.Invoke(id, message ?? "nullmessage"));
    }

    private void OnOpening() => pendingActionQueue.Enqueue(() => AdWillPlayEvent?.Invoke(id));

    private void OnRewarded() => hasRewarded = receivedRewardEvent = true;

    private void OnClosed() => receivedClosedEvent = true;
}
