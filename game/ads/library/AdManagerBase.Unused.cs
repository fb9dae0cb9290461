// Nothing in the game calls these yet.
using System;

namespace Quorvi.Ads;

public abstract partial class AdManagerBase<T>
{
#pragma warning disable CS0067 // Nothing raises these events yet.
    public static event Action? BannerExpandedEvent;

    /// <summary>The value is true when the device is online again.</summary>
    public static event Action<bool>? NetworkStateChangedEvent;
#pragma warning restore CS0067

    /// <summary>Requests a video at once, even while another ad is being requested.</summary>
    protected void RequestRewardedVideo() => adSetter?.FetchRewardedVideo();

    protected void RequestInterstitialVideo() => adSetter?.FetchInterstitial();

    /// <summary>Shows an interstitial without asking the configuration whether it may.</summary>
    protected bool ShowInGameInterstitialNoConfig() => AdsEnabled && IsInterstitialReady() && ShowInGameInterstitial();
}
