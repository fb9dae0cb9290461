using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Ads.Internal;

/// <summary>Waits for the reward of one video: it is told once, and never for another video.</summary>
public sealed class VideoWatch(Action reward)
{
    /// <summary>A reward may come so long after its video was closed.</summary>
    private const float Grace = 0.5f;

    private int videos;

    public bool IsWaiting { get; private set; }

    /// <summary>Told when a video was closed without a reward.</summary>
    public Action? Missed { get; init; }

    /// <summary>Call it right before the video is shown.</summary>
    public void Start()
    {
        Stop();
        IsWaiting = true;
        videos++;
        AdsListener.onRewardedVideoReceivedRewardEvent += Pay;
        AdManager.RewardedVideoDismissedEvent += EndSoon;
    }

    public void Stop()
    {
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
        if (!IsWaiting || video != videos)
            yield break;
        Stop();
        Missed?.Invoke();
    }
}
