using System;
using Quorvi.Ads;
using Quorvi.Ads.Internal;
using Quorvi.ProjectPluginParameters;

/// <summary>The game's rewarded videos. Banners never appear, because they have no id yet.</summary>
public sealed partial class AdManager : AdManagerBase<AdManager>
{
    private static readonly Saved<int> watchedVideos = new("RewardedAdCount", 0);

    private bool initialized;
    private bool forceReinit;
    private bool isListening;

    /// <summary>A rewarded video was watched to its end.</summary>
    public static event Action? RewardedVideoWatched;

    /// <summary>A rewarded video was watched to its end. Raised before <see cref="VideoWatch"/> pays the video's reward.</summary>
    public static event Action<bool>? SpecialReward;

    /// <summary>Videos watched towards the next blueprint.</summary>
    public static int videoAds
    {
        get => watchedVideos.Value;
        set => watchedVideos.Value = value;
    }

    public static void SetBannerVisibility(bool option)
    {
        if (option)
            Instance.CreateStandardBanner();
        else
            Instance.DestroyBanner();
    }

    public override void Init()
    {
        if (initialized)
            return;
        ParameterManager ids = ParameterManager.Instance;
        Init(new AdParameters
        {
            appId = ids.Get("ads_admob_fs_app_id"),
            rewardedVideoAdUnitId = ids.Get("ads_admob_fs_video"),
            isConnected = ConnectivityManager.Instance.IsInternetConnected,
        });
        if (!isListening)
        {
            isListening = true;
            AdsListener.onRewardedVideoReceivedRewardEvent += AfterRewardedVideo;
            RewardedVideoDismissedEvent += ReInitIfAsked;
            RewardedVideoFailedToPlayEvent += ReInitIfAsked;
            NetworkStateChangedEvent += SetBannerVisibility;
        }
        CreateStandardBanner();
        initialized = true;
    }

    public void ReInit()
    {
        initialized = false;
        Init();
        forceReinit = false;
    }

    /// <summary>Restarts the ad library after the next video. Call this when the player has granted a permission.</summary>
    public void ForceReinit() => forceReinit = true;

    private static void AfterRewardedVideo()
    {
        RewardedVideoWatched?.Invoke();
        DailyChallengeController.AddProgress(ChallengeType.ad_watch, 1);
        SpecialReward?.Invoke(true);
    }

    private void ReInitIfAsked()
    {
        if (forceReinit)
            ReInit();
    }
}
