/*
 * Holds at most one loaded sponsor, from Load until Show uses it up. Load picks the sponsor at
 * once but stores it on another thread, just before it raises the event. Show plays the break, and
 * End is told the outcome when the break is gone.
 */
using System;

namespace Quorvi.Sponsors;

/// <summary>Loads and shows breaks: ads over the whole screen.</summary>
public class SponsorPlacement
{
    /// <summary>
    /// Volatile because Load's listener thread writes it while IsLoaded and Show read it.
    /// </summary>
    private volatile SponsorBrand? brand;
    private bool isDestroyed;

    public event Action? Loaded;

    public event Action<string?>? FailedToLoad;

    public event Action? Opening;

    public event Action? Closed;

    public bool IsLoaded => brand != null;

    protected virtual bool IsRewarded => false;

    public void Load(SponsorRequest request)
    {
        SponsorBrand? next = SponsorBrands.Instance.Next(request);
        SponsorNetwork.Tell(() =>
        {
            brand = next;
            if (next != null)
                Loaded?.Invoke();
            else
                FailedToLoad?.Invoke("No sponsor");
        });
    }

    /// <summary>Shows what was loaded; the next break has to be loaded anew.</summary>
    public void Show()
    {
        // The flag also stops a sponsor that a late Load stores after Destroy.
        if (brand is not { } shown || isDestroyed)
            return;
        brand = null;
        SponsorNetwork.Tell(() => Opening?.Invoke());
        SponsorBreak.Play(shown, IsRewarded, watched => SponsorNetwork.Tell(() => End(watched)));
    }

    public void Destroy()
    {
        isDestroyed = true;
        brand = null;
    }

    /// <summary>
    /// Runs on another thread. RewardedPlacement raises its reward first and then calls this, so
    /// Closed comes last.
    /// </summary>
    protected virtual void End(bool watched) => TellClose();

    internal void TellClose() => Closed?.Invoke();
}
