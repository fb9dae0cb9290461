using System;
using Quorvi.Sponsors;

namespace Quorvi.Ads.Wrappers;

/// <summary>One interstitial of the client library.</summary>
public sealed class InterstitialAdWrapper : PlacementWrapper<SponsorPlacement>
{
    public event Action<string>? AdClosedEvent;

    /// <summary>It was shown and closed.</summary>
    public bool wasUsed { get; set; }

    /// <summary>Begins anew with a placement that was never used.</summary>
    public void Recreate()
    {
        if (!IsInitialized())
            return;
        Release();
        placement.Destroy();
        wasUsed = false;
        Create(id, pendingActionQueue);
    }

    protected override SponsorPlacement GetPlacement() => new();

    protected override void OnClosed() => pendingActionQueue.Enqueue(() => AdClosedEvent?.Invoke(id));
}
