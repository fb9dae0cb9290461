// Nothing in the game calls these yet.
using System;

namespace Quorvi.Ads;

public abstract partial class AdManagerBase<T>
{
#pragma warning disable CS0067 // No network tells these yet.
    public static event Action? BannerExpandedEvent;

    /// <summary>True: online.</summary>
    public static event Action<bool>? NetworkStateChangedEvent;
#pragma warning restore CS0067

    /// <summary>Fetches at once, whatever else is being fetched.</summary>
    protected void RequestRewardedVideo() => adSetter?.FetchRewardedVideo();

    protected void RequestInterstitialVideo() => adSetter?.FetchInterstitial();

    /// <summary>Shows an interstitial whatever the document says of this moment.</summary>
    protected bool ShowInGameInterstitialNoConfig() => AdsEnabled && IsInterstitialReady() && ShowInGameInterstitial();
}
