using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Ads.Internal;
using Quorvi.Sponsors;

/// <summary>Waits for the reward of one video: it is told once, and never for another video.</summary>
public sealed class VideoWatch(Action reward)
{
    /// <summary>A reward may come so long after its video was closed.</summary>
    private const float Grace = 0.5f;

    /// <summary>A video may still arrive so long after the player asked for it.</summary>
    private const double Patience = 5.0;

    private int videos;

    /// <summary>A routine waits for it before it looks whether there is a video.</summary>
    public static Wait Arrival
    {
        get
        {
            double end = Clock.UnscaledTimeAsDouble + Patience;
            return new WaitUntil(() => AdManager.Instance.IsRewardedVideoReady() || Clock.UnscaledTimeAsDouble >= end);
        }
    }

    public bool IsWaiting { get; private set; }

    /// <summary>Told when a video was closed without a reward, or did not come at all.</summary>
    public Action? Missed { get; init; }

    /// <summary>Call it right before the video is shown.</summary>
    /// <param name="promise">What it pays, for the video to say; with an icon.</param>
    public void Start(string promise = "")
    {
        Stop();
        SponsorBreak.Promise = promise;
        IsWaiting = true;
        videos++;
        AdsListener.onRewardedVideoReceivedRewardEvent += Pay;
        AdManager.RewardedVideoDismissedEvent += EndSoon;
    }

    /// <summary>The video could not be shown.</summary>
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
