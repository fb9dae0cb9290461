namespace Quorvi.Ads.Internal;

/// <summary>
/// An ad network. The events of <see cref="AdsListener"/> tell whether an ad was loaded and shown. They are raised on the main thread.
/// There are two interstitials: the entry one for the start of the game, and the ingame one for later. One of them is the main one,
/// and only that is requested and shown.
/// </summary>
public interface IAdSetter
{
    /// <summary>Starts the network. A kind of ad whose id is empty isn't used.</summary>
    void Init(string appId, string entryInterstitialAdUnitId, string ingameInterstitialAdUnitId, string rewardedVideoAdUnitId, string bannerAdUnitId);

    void LoadBanner();

    void HideBanner();

    void DestroyBanner();

    void FetchInterstitial();

    void ShowInterstitial();

    bool IsInterstitialLoaded();

    /// <summary>From now on, the ingame interstitial is the main one. There is no way back.</summary>
    void SwitchMainInterstitialToIngame();

    bool IsIngameInterstitialMain();

    void FetchRewardedVideo();

    void ShowRewardedVideo();

    bool IsRewardedVideoLoaded();

    string GetDebugString();
}
