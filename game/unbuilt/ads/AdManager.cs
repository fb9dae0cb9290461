using System;
using Quorvi.Ads.Internal;

/// <summary>Rewarded videos; there is no network yet that would have any.</summary>
public sealed class AdManager
{
    /// <summary>Videos watched towards the next blueprint.</summary>
    public static int videoAds;

    private static AdManager? instance;

    /// <summary>Where videos come from.</summary>
    internal IAdSetter? adSetter;

    /// <summary>A rewarded video was watched to its end.</summary>
    public static event Action? RewardedVideoWatched;

    /// <summary>The same, told before the reward that the video was shown for is paid.</summary>
    public static event Action<bool>? SpecialReward;

    /// <summary>A rewarded video was closed, after its reward if there was one.</summary>
    public static event Action? RewardedVideoDismissedEvent;

    public static AdManager Instance => instance ??= new AdManager();

    /// <summary>Whether this version of the game shows ads at all.</summary>
    public bool AdsEnabled => adSetter != null;

    public void Init()
    {
    }

    /// <summary>The first scene is up: the ads' own clocks may run.</summary>
    public void MarkSceneLoaded()
    {
    }

    public bool IsRewardedVideoReady() => adSetter?.IsRewardedVideoLoaded() == true;

    public void ShowRewardedVideo() => adSetter?.ShowRewardedVideo();

    internal static void AfterRewardedVideo()
    {
        RewardedVideoWatched?.Invoke();
        DailyChallengeController.AddProgress(ChallengeType.ad_watch, 1);
        SpecialReward?.Invoke(true);
    }

    internal static void Dismissed() => RewardedVideoDismissedEvent?.Invoke();
}
