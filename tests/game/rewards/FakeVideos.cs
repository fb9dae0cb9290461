using Engine;
using Quorvi.Ads.Internal;

namespace Game.Tests;

/// <summary>An ad network whose videos run until the test ends them.</summary>
public sealed class FakeVideos : IAdSetter
{
    public FakeVideos()
    {
        NetworkState.Ask = static () => true;
        AdManager.Instance.Init();
        // Wait until the game has chosen an ad network, then replace it with this one.
        Headless.Run(5, static () => AdManager.Instance.adSetter != null);
        AdManager.Instance.adSetter = this;
    }

    public bool IsLoaded { get; set; } = true;

    public int Shown { get; private set; }

    /// <summary>Ends the video, either watched to its end or closed early.</summary>
    public static void End(bool rewarded)
    {
        AdsListener hub = World.Need<AdsListener>();
        if (rewarded)
            hub.OnRewardedVideoReceivedReward();
        else
            hub.OnRewardedVideoFailedReceiveReward();
        hub.OnRewardedVideoDismissed();
    }

    public bool IsRewardedVideoLoaded() => IsLoaded;

    public void ShowRewardedVideo() => Shown++;

    public void Init(string appId, string entryInterstitialAdUnitId, string ingameInterstitialAdUnitId, string rewardedVideoAdUnitId, string bannerAdUnitId)
    {
    }

    public void LoadBanner()
    {
    }

    public void HideBanner()
    {
    }

    public void DestroyBanner()
    {
    }

    public void FetchInterstitial()
    {
    }

    public void ShowInterstitial()
    {
    }

    public bool IsInterstitialLoaded() => false;

    public void SwitchMainInterstitialToIngame()
    {
    }

    public bool IsIngameInterstitialMain() => true;

    public void FetchRewardedVideo()
    {
    }

    public string GetDebugString() => "";
}
