using System;

namespace Quorvi.Ads;

/// <summary>What the ad library was started with.</summary>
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

    /// <summary>Requests say that they come from a test device.</summary>
    public bool debugAdsEnabled { get; init; }

    /// <summary>The first requests wait for a call.</summary>
    public bool delayInitialRequests { get; init; }

    /// <summary>The download of the configuration waits for its address.</summary>
    public bool waitForConfigUrl { get; init; }

    /// <summary>For whom the game itself is suitable, such as "E" or "T".</summary>
    public string? applicationContentRating { get; init; }

    public Func<bool>? isConnected { get; init; }
}
