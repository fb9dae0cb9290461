namespace Quorvi.Ads.Internal;

/// <summary>
/// An ad network. <see cref="AdsListener"/> raises its events. Only the main interstitial is requested and shown: first the entry
/// interstitial, for the start of the game, later the ingame interstitial.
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
