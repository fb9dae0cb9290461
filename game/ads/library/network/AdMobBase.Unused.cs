// Nothing in the game calls these yet.
namespace Quorvi.Ads.Internal;

public abstract partial class AdMobBase<T>
{
    public static string GetTag() => "[AdMobBase] ";

    public static bool IsTablet() => AdUtils.IsTablet();

    public static bool IsTestMode() => AdHelper.testModeEnabled;

    public static void SetTestMode(bool option) => AdHelper.testModeEnabled = option;

    /// <summary>Asks for the interstitial within the game, unless it is there or on its way.</summary>
    public void ForceCacheInterstitial()
    {
        if (!ingameInterstitial.IsLoaded() && !ingameInterstitial.IsLoading())
            RequestIngameInterstitial();
    }
}
