using System;
using Quorvi.Sponsors;

namespace Quorvi.Ads.Wrappers;

/// <summary>Loads and shows an interstitial: an ad over the whole screen, without a reward.</summary>
public sealed class InterstitialAdWrapper : PlacementWrapper<SponsorPlacement>
{
    public event Action<string>? AdClosedEvent;

    /// <summary>Whether the interstitial was shown and closed.</summary>
    public bool wasUsed { get; set; }

    /// <summary>Replaces the placement with a new one.</summary>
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
