using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Ads.Internal;
using Quorvi.Sponsors;

/// <summary>Waits for the reward of one video. The callback is called at most once for each start.</summary>
public sealed class VideoWatch(Action reward)
{
    /// <summary>How many seconds after a video was closed its reward may still come.</summary>
    private const float Grace = 0.5f;

    /// <summary>How many seconds the player waits for a video that isn't loaded yet.</summary>
    private const double Patience = 5.0;

    private int videos;

    /// <summary>Waits for a video, but only for some seconds. Check afterwards whether one is loaded.</summary>
    public static Wait Arrival
    {
        get
        {
            double end = Clock.UnscaledTimeAsDouble + Patience;
            return new WaitUntil(() => AdManager.Instance.IsRewardedVideoReady() || Clock.UnscaledTimeAsDouble >= end);
        }
    }

    public bool IsWaiting { get; private set; }

    /// <summary>Called when a video was closed without a reward, or couldn't be shown.</summary>
    public Action? Missed { get; init; }

    /// <summary>Call it right before the video is shown.</summary>
    /// <param name="promise">A text for the reward. The video shows it.</param>
    public void Start(string promise = "")
    {
        Stop();
        SponsorBreak.Promise = promise;
        IsWaiting = true;
        videos++;
        AdsListener.onRewardedVideoReceivedRewardEvent += Pay;
        AdManager.RewardedVideoDismissedEvent += EndSoon;
    }

    /// <summary>Call it when the video couldn't be shown.</summary>
    public void Miss()
    {
        if (!IsWaiting)
            return;
        Stop();
        Missed?.Invoke();
    }

    public void Stop()
    {
        if (IsWaiting)
            SponsorBreak.Promise = "";
        IsWaiting = false;
        AdsListener.onRewardedVideoReceivedRewardEvent -= Pay;
        AdManager.RewardedVideoDismissedEvent -= EndSoon;
    }

    private void Pay()
    {
        if (!IsWaiting)
            return;
        Stop();
        reward();
    }

    private void EndSoon() => StaticCoroutineAnchor.StartCoro(End(videos));

    private IEnumerator<Wait> End(int video)
    {
        yield return new WaitForSeconds(Grace);
        if (video == videos)
            Miss();
    }
}
