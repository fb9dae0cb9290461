/*
 * Translates general ad calls into calls on AdMobManager, which has separate methods for the entry
 * and the ingame interstitial. The field isEntryMain chooses between them for fetching, showing
 * and checking, so after SwitchMainInterstitialToIngame these calls act on the ingame one. The
 * loaded state isn't stored here, but asked from the manager. MockAdSetter also uses DebugText, so
 * a change of its layout affects both networks.
 */
namespace Quorvi.Ads.Internal;

/// <summary>The ad network that the game normally uses. Passes the ad manager's calls on to <see cref="AdMobManager"/>.</summary>
public sealed class AdMobAdSetter : IAdSetter
{
    private readonly AdMobManager adMobManager = AdMobManager.Instance;
    private bool isEntryMain = true;

    public void Init(string appId, string entryInterstitialAdUnitId, string ingameInterstitialAdUnitId, string rewardedVideoAdUnitId, string bannerAdUnitId) =>
        adMobManager.Init(appId, entryInterstitialAdUnitId, ingameInterstitialAdUnitId, rewardedVideoAdUnitId, bannerAdUnitId);

    public void LoadBanner() => adMobManager.LoadBanner();

    public void HideBanner() => adMobManager.SetBannerVisibility(false);

    public void DestroyBanner() => adMobManager.DestroyBanner();

    public void FetchInterstitial()
    {
        if (isEntryMain)
            adMobManager.RequestEntryInterstitial();
        else
            adMobManager.RequestIngameInterstitial();
    }

    /// <summary>
    /// The discard makes a statement of the conditional expression. The result is dropped, so a
    /// caller that must know whether an ad is ready asks IsInterstitialLoaded first.
    /// </summary>
    public void ShowInterstitial() => _ = isEntryMain ? adMobManager.TryShowEntryInterstitial() : adMobManager.TryShowGameInterstitial();

    public bool IsInterstitialLoaded() => isEntryMain ? adMobManager.IsEntryInterstitialCached() : adMobManager.IsGameInterstitialCached();

    public void SwitchMainInterstitialToIngame() => isEntryMain = false;

    public bool IsIngameInterstitialMain() => !isEntryMain;

    public void FetchRewardedVideo() => adMobManager.RequestRewardedVideo();

    public void ShowRewardedVideo() => adMobManager.TryShowRewardedVideo();

    public bool IsRewardedVideoLoaded() => adMobManager.IsRewardedVideoCached();

    public string GetDebugString() =>
        DebugText(isEntryMain, adMobManager.IsEntryInterstitialCached(), adMobManager.IsGameInterstitialCached(), adMobManager.IsRewardedVideoCached());

    /// <summary>
    /// With isEntryMain true, the Entry line gets the [Main] mark and the Ingame line gets none.
    /// </summary>
    internal static string DebugText(bool isEntryMain, bool entry, bool ingame, bool rewarded) =>
        $"Cached:\n \\- {(isEntryMain ? "[Main] " : "")}Entry: {entry}\n \\- {(isEntryMain ? "" : "[Main] ")}Ingame: {ingame}\n \\- Rewarded: {rewarded}";
}
