using Quorvi.Ads.Internal;

namespace Game.Tests;

/// <summary>A network whose videos run until the test ends them.</summary>
public sealed class FakeVideos : IAdSetter
{
    public FakeVideos() => AdManager.Instance.adSetter = this;

    public bool IsLoaded { get; set; } = true;

    public int Shown { get; private set; }

    public bool IsRewardedVideoLoaded() => IsLoaded;

    public void ShowRewardedVideo() => Shown++;

    /// <summary>The player has watched to the end, or closed the video before.</summary>
    public static void End(bool rewarded)
    {
        if (rewarded)
            AdsListener.OnRewardedVideoReceivedReward();
        AdsListener.OnRewardedVideoDismissed();
    }
}
