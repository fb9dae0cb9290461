using System;

namespace Quorvi.Ads.Internal;

/// <summary>Passes on what a network tells about its videos; nothing tells anything yet.</summary>
public static class AdsListener
{
    /// <summary>A video earned its reward.</summary>
    public static event Action? onRewardedVideoReceivedRewardEvent;

    public static void OnRewardedVideoReceivedReward()
    {
        AdManager.AfterRewardedVideo();
        onRewardedVideoReceivedRewardEvent?.Invoke();
    }

    public static void OnRewardedVideoDismissed() => AdManager.Dismissed();
}
