/*
 * Gives AdMobBase the settings of this game: Init passes most ids on at once, but keeps the banner
 * id until LoadBanner needs it.
 */
using System.Numerics;
using Quorvi.Sponsors;

namespace Quorvi.Ads.Internal;

/// <summary>The ad placements of this game.</summary>
public sealed partial class AdMobManager : AdMobBase<AdMobManager>
{
    private static readonly Vector2 bannerSize = new(320f, 50f);

    private string bannerAdUnitId = "";

    public void Init(string appId, string entryInterstitialAdUnitId, string ingameInterstitialAdUnitId, string rewardedVideoAdUnitId, string bannerAdUnitId)
    {
        this.bannerAdUnitId = bannerAdUnitId;
        InitInternal(appId, entryInterstitialAdUnitId, ingameInterstitialAdUnitId, rewardedVideoAdUnitId);
    }

    public void LoadBanner()
    {
        if (AdHelper.bannerInitialized || AdHelper.bannerIsLoading)
            return;
        InitBanner(bannerAdUnitId, bannerSize, BannerPosition.Bottom);
        // Must follow InitBanner, since SetVisibility ignores a banner that isn't created yet.
        SetBannerVisibility(true);
    }
}
