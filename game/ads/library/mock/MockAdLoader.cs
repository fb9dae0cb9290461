/*
 * Imitates an ad request: RequestAd starts the FetchAd routine, which keeps the id in requestedAds
 * while it waits, and then calls back with mockAdRequestResult.
 */
using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Ads.Internal;

namespace Quorvi.Ads;

/// <summary>Pretends to load ads. Two fields say how long that takes, and whether it succeeds.</summary>
public sealed class MockAdLoader : Component
{
    public float mockAdLoadDelay = 3f;
    public bool mockAdRequestResult = true;

    private readonly List<string> requestedAds = [];

    public static string GetTag() => "[MockAdLoader]";

    public bool IsWaitingForAd(string id) => requestedAds.Contains(id);

    public void RequestAd(string id, Action<string, bool> callback) => StartRoutine(FetchAd(id, callback));

    public IEnumerator<Wait> FetchAd(string id, Action<string, bool> callback)
    {
        if (IsWaitingForAd(id))
        {
            // The callback of this second request isn't called. The first request still answers.
            Logger.LogWarning(GetTag(), $"Already waiting for mock interstitial ({id}), ignoring request");
            yield break;
        }
        requestedAds.Add(id);
        // With a delay of 0 or less, the loop is skipped and the callback follows without a wait.
        for (float left = mockAdLoadDelay; left > 0f; left -= Time.unscaledDeltaTime)
            yield return null;
        // The id is removed before the callback, so the callback can request the same ad again.
        requestedAds.Remove(id);
        callback(id, mockAdRequestResult);
    }
}
