namespace Quorvi.Ads.Internal;

/// <summary>
/// A network of ads. What becomes of a request or a show is told by the events of <see cref="AdsListener"/>, on the main thread.
/// There are two interstitials, one for the start of the game and one for within; one of them is the main one.
/// </summary>
public interface IAdSetter
{
    /// <summary>An empty id leaves its place unused.</summary>
    void Init(string appId, string entryInterstitialAdUnitId, string ingameInterstitialAdUnitId, string rewardedVideoAdUnitId, string bannerAdUnitId);

    void LoadBanner();

    void HideBanner();

    void DestroyBanner();

    void FetchInterstitial();

    void ShowInterstitial();

    bool IsInterstitialLoaded();

    /// <summary>There is no way back.</summary>
    void SwitchMainInterstitialToIngame();

    bool IsIngameInterstitialMain();

    void FetchRewardedVideo();

    void ShowRewardedVideo();

    bool IsRewardedVideoLoaded();

    string GetDebugString();
}
