// Nothing in the game calls these yet.
namespace Quorvi.Ads.Internal;

public abstract partial class AdMobBase<T>
{
    public static string GetTag() => "[AdMobBase] ";

    public static bool IsTablet() => AdUtils.IsTablet();

    public static bool IsTestMode() => AdHelper.testModeEnabled;

    public static void SetTestMode(bool option) => AdHelper.testModeEnabled = option;

    /// <summary>Requests the ingame interstitial, unless it is loaded or loading.</summary>
    public void ForceCacheInterstitial()
    {
        if (!ingameInterstitial.IsLoaded() && !ingameInterstitial.IsLoading())
            RequestIngameInterstitial();
    }
}
