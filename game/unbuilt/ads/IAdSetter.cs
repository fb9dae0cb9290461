namespace Quorvi.Ads.Internal;

/// <summary>A network that has videos; there is none yet.</summary>
public interface IAdSetter
{
    bool IsRewardedVideoLoaded();

    void ShowRewardedVideo();
}
