// Nothing in the game calls these yet.
namespace Quorvi.Ads.Internal;

public sealed partial class AdMobManager
{
    /// <summary>
    /// Does nothing while the interstitial is loading or loaded, because Load checks both.
    /// </summary>
    public void CacheEntryInterstitial() => RequestEntryInterstitial();

    public void CacheInGameIntestitial() => RequestIngameInterstitial();

    /// <summary>
    /// Returns false and shows nothing if the entry interstitial isn't loaded.
    /// </summary>
    public bool TryShowEntryInterstitialAd() => TryShowEntryInterstitial();

    public bool TryShowInGameInterstitialAd() => TryShowGameInterstitial();

    public bool IsRewardedVideoLoaded() => IsRewardedVideoCached();
}
