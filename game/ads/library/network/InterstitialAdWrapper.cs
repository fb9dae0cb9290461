using System;
using Quorvi.Networking;
using Quorvi.Sponsors;

namespace Quorvi.Ads.Wrappers;

/// <summary>One interstitial of the client library. Its news comes on any thread and is passed on by the queue.</summary>
public sealed class InterstitialAdWrapper
{
    private SponsorPlacement placement = null!;
    private IBlockingQueue<Action> pendingActionQueue = null!;
    private volatile bool isLoading;
    private bool initialized;

    public event Action<string>? AdLoadSuccessEvent;

    public event Action<string, string>? AdLoadFailEvent;

    public event Action<string>? AdWillPlayEvent;

    public event Action<string>? AdClosedEvent;

    public string id { get; private set; } = "";

    /// <summary>It was shown and closed.</summary>
    public bool wasUsed { get; set; }

    public void Create(string id, IBlockingQueue<Action> pendingActionQueue)
    {
        if (initialized)
            return;
        this.id = id;
        this.pendingActionQueue = pendingActionQueue;
        placement = new SponsorPlacement();
        placement.Loaded += OnLoaded;
        placement.FailedToLoad += OnFailed;
        placement.Opening += OnOpening;
        placement.Closed += OnClosed;
        initialized = true;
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
        placement.Show();
        return true;
    }

    /// <summary>Begins anew with a placement that was never used.</summary>
    public void Recreate()
    {
        if (!initialized)
            return;
        placement.Loaded -= OnLoaded;
        placement.FailedToLoad -= OnFailed;
        placement.Closed -= OnClosed;
        placement.Destroy();
        wasUsed = initialized = isLoading = false;
        Create(id, pendingActionQueue);
    }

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

    private void OnClosed() => pendingActionQueue.Enqueue(() => AdClosedEvent?.Invoke(id));
}
