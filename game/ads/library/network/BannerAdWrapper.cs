/*
 * Wraps a SponsorBanner and puts its events into a queue as actions, so subscribers run on the
 * thread that empties the queue. Create must come first: before it, Load and SetVisibility do
 * nothing and the queries return false. Load sets isLoading, and OnLoaded or OnFailed clears it,
 * so a second request can't start while one is running.
 */
using System;
using System.Numerics;
using Quorvi.Networking;
using Quorvi.Sponsors;

namespace Quorvi.Ads.Wrappers;

/// <summary>Loads and shows a <see cref="SponsorBanner"/>.</summary>
public sealed class BannerAdWrapper
{
    private SponsorBanner placement = null!;
    private IBlockingQueue<Action> pendingActionQueue = null!;
    /// <summary>
    /// Volatile because the banner's callbacks may write it on another thread than the one that
    /// calls Load.
    /// </summary>
    private volatile bool isLoading;
    private volatile bool isLoaded;
    private bool initialized;
    private bool visible = true;

    public event Action<string>? LoadSuccessEvent;

    public event Action<string, string>? LoadFailEvent;

    public event Action<string>? ClosedEvent;

    public string id { get; private set; } = "";

    public void Create(string id, IBlockingQueue<Action> pendingActionQueue, Vector2 size, BannerPosition pos)
    {
        if (initialized)
            return;
        this.id = id;
        this.pendingActionQueue = pendingActionQueue;
        placement = new SponsorBanner((int)size.X, (int)size.Y, pos);
        placement.Loaded += OnLoaded;
        placement.FailedToLoad += OnFailed;
        placement.Closed += OnClosed;
        initialized = true;
    }

    public bool IsInitialized() => initialized;

    public bool IsLoading() => initialized && isLoading;

    public bool IsLoaded() => initialized && isLoaded;

    public bool IsVisible() => initialized && visible;

    public void Load()
    {
        if (!initialized || isLoading || isLoaded)
            return;
        isLoading = true;
        placement.Load(Requests.Build());
    }

    public void SetVisibility(bool visible)
    {
        if (!initialized)
            return;
        placement.SetVisible(visible);
        this.visible = visible;
    }

    private void OnLoaded()
    {
        isLoading = false;
        isLoaded = true;
        // The event is read when the action runs, so a handler that was removed in the meantime
        // isn't called.
        pendingActionQueue.Enqueue(() => LoadSuccessEvent?.Invoke(id));
    }

    private void OnFailed(string? message)
    {
        // isLoaded keeps its value. After a failed first load it is false, so Load can try again.
        isLoading = false;
        pendingActionQueue.Enqueue(() => LoadFailEvent?.Invoke(id, message ?? "nullmessage"));
    }

    private void OnClosed() => pendingActionQueue.Enqueue(() => ClosedEvent?.Invoke(id));
}
