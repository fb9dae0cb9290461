namespace Quorvi.Ads.Internal;

/// <summary>
/// An ad network. The events of <see cref="AdsListener"/> tell the results of requests and shows, on the main thread.
/// There are two interstitials: one for the start of the game, and one for later. Requests and shows are for the main one of the two.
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

    /// <summary>Makes the interstitial for later the main one, for good.</summary>
    void SwitchMainInterstitialToIngame();

    bool IsIngameInterstitialMain();

    void FetchRewardedVideo();

    void ShowRewardedVideo();

    bool IsRewardedVideoLoaded();

    string GetDebugString();
}
