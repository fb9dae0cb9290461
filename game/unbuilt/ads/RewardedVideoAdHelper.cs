/// <summary>Starts a video, after a question for the region once that question exists.</summary>
public static class RewardedVideoAdHelper
{
    public static void TryShowAd() => AdManager.Instance.ShowRewardedVideo();
}
