using System;

namespace Quorvi.Ads;

/// <summary>The settings of the ad library.</summary>
public sealed record AdParameters
{
    public static AdParameters current { get; set; } = new();

    public string appId { get; init; } = "";

    public string entryInterstitialAdUnitId { get; init; } = "";

    public string ingameInterstitialAdUnitId { get; init; } = "";

    public string rewardedVideoAdUnitId { get; init; } = "";

    public string phoneBannerAdUnitId { get; init; } = "";

    public string tabletBannerAdUnitId { get; init; } = "";

    public bool logsEnabled { get; init; }

    /// <summary>Whether requests contain the ids of the test devices.</summary>
    public bool debugAdsEnabled { get; init; }

    /// <summary>Whether the first requests wait for <see cref="AdManagerBase{T}.StartDelayedRequests"/>.</summary>
    public bool delayInitialRequests { get; init; }

    /// <summary>Whether the download of the configuration waits for <see cref="AdManagerBase{T}.SetConfigUrl"/>.</summary>
    public bool waitForConfigUrl { get; init; }

    /// <summary>The age rating of the game itself, such as "E" or "T".</summary>
    public string? applicationContentRating { get; init; }

    public Func<bool>? isConnected { get; init; }
}
