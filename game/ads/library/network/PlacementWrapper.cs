/*
 * Holds the life cycle that full-screen ads share: Create, Load, TryShow and Release. A derived
 * class supplies the placement through GetPlacement and decides in OnClosed what to report. The
 * other placement events become actions in the queue, and subscribers run when the queue's owner
 * carries these out. Whether an ad is ready is asked from the placement and not stored here.
 */
using System;
using Quorvi.Networking;
using Quorvi.Sponsors;

namespace Quorvi.Ads.Wrappers;

/// <summary>A placement for ads that fill the screen. The queue brings the placement's events from any thread to the game's thread.</summary>
public abstract class PlacementWrapper<TPlacement>
    where TPlacement : SponsorPlacement
{
    private volatile bool isLoading;
    private bool initialized;

    public event Action<string>? AdLoadSuccessEvent;

    public event Action<string, string>? AdLoadFailEvent;

    public event Action<string>? AdWillPlayEvent;

    public string id { get; private set; } = "";

    protected TPlacement placement { get; private set; } = null!;

    protected IBlockingQueue<Action> pendingActionQueue { get; private set; } = null!;

    public void Create(string id, IBlockingQueue<Action> pendingActionQueue)
    {
        if (initialized)
            return;
        this.id = id;
        this.pendingActionQueue = pendingActionQueue;
        placement = GetPlacement();
        placement.Loaded += OnLoaded;
        placement.FailedToLoad += OnFailed;
        placement.Opening += OnOpening;
        placement.Closed += OnClosed;
        initialized = true;
    }

    /// <summary>Stops listening to the placement. Another wrapper may use it afterwards.</summary>
    public virtual void Release()
    {
        if (!initialized)
            return;
        // Removes the handlers that Create added. The placement and queue references stay, as
        // Recreate still needs them to destroy the old placement and call Create again.
        placement.Loaded -= OnLoaded;
        placement.FailedToLoad -= OnFailed;
        placement.Opening -= OnOpening;
        placement.Closed -= OnClosed;
        initialized = isLoading = false;
    }

    public bool IsInitialized() => initialized;

    public bool IsLoading() => initialized && isLoading;

    public bool IsLoaded() => initialized && placement.IsLoaded;

    public void Load()
    {
        // Callers may repeat the call: it does nothing while a request is running or an ad is
        // ready.
        if (!initialized || isLoading || IsLoaded())
            return;
        // Set before the request. If the placement answered during the call, setting it afterwards
        // would leave it true and block later loads.
        isLoading = true;
        placement.Load(Requests.Build());
    }

    public virtual bool TryShow()
    {
        if (!IsLoaded())
            return false;
        placement.Show();
        return true;
    }

    protected abstract TPlacement GetPlacement();

    protected abstract void OnClosed();

    private void OnLoaded()
    {
        isLoading = false;
        // The event is read when the action runs, so handlers removed before then aren't called.
        pendingActionQueue.Enqueue(() => AdLoadSuccessEvent?.Invoke(id));
    }

    private void OnFailed(string? message)
    {
        isLoading = false;
        pendingActionQueue.Enqueue(() => AdLoadFailEvent?.Invoke(id, message ?? "nullmessage"));
    }

    private void OnOpening() => pendingActionQueue.Enqueue(() => AdWillPlayEvent?.Invoke(id));
}
