/*
 * Plays the part of an ad network with fake loading and fake windows, and reports to an
 * AdsListener. Fetching goes through MockAdLoader, whose callbacks set a loaded flag and then tell
 * the listener. Showing creates a MockAd, which calls AdClosed after the click, and that clears
 * the flag, so the ad must be fetched again. SetParent must run before the first fetch because it
 * sets the loader and the listener, and Init must have supplied the ids.
 */
using Engine;
using Quorvi.Ads.Internal;

namespace Quorvi.Ads;

/// <summary>For developers: a fake network, in which one click chooses the result of an ad.</summary>
public sealed class MockAdSetter : IAdSetter
{
    private MockAdLoader adLoader = null!;
    private AdsListener listener = null!;
    private string entryId = "";
    private string ingameId = "";
    private string rewardedId = "";
    private bool entryLoaded;
    private bool ingameLoaded;
    private bool rewardedLoaded;
    /// <summary>
    /// Chooses the interstitial that is fetched, checked and shown. Once
    /// SwitchMainInterstitialToIngame has cleared it, nothing sets it back.
    /// </summary>
    private bool isEntryMain = true;

    private string MainId => isEntryMain ? entryId : ingameId;

    /// <summary>Sets the object whose <see cref="AdsListener"/> gets the results.</summary>
    public void SetParent(SceneObject go)
    {
        listener = go.Need<AdsListener>();
        adLoader = SceneObject.With<MockAdLoader>(go.Transform);
    }

    /// <summary>
    /// The app id and the banner id aren't kept, since nothing here uses them.
    /// </summary>
    public void Init(string appId, string entryInterstitialAdUnitId, string ingameInterstitialAdUnitId, string rewardedVideoAdUnitId, string bannerAdUnitId) =>
        (entryId, ingameId, rewardedId) = (entryInterstitialAdUnitId, ingameInterstitialAdUnitId, rewardedVideoAdUnitId);

    public void LoadBanner() => WarnOfBanner();

    public void HideBanner() => WarnOfBanner();

    public void DestroyBanner() => WarnOfBanner();

    public void FetchInterstitial() => adLoader.RequestAd(MainId, InterstitialFetchFinished);

    public void ShowInterstitial()
    {
        if (IsInterstitialLoaded())
            ShowAd(MainId, isRewarded: false);
    }

    public bool IsInterstitialLoaded() => isEntryMain ? entryLoaded : ingameLoaded;

    public void SwitchMainInterstitialToIngame() => isEntryMain = false;

    public bool IsEntryMain() => isEntryMain;

    public bool IsIngameInterstitialMain() => !isEntryMain;

    public void FetchRewardedVideo() => adLoader.RequestAd(rewardedId, RewardedFetchFinished);

    public void ShowRewardedVideo()
    {
        if (rewardedLoaded)
            ShowAd(rewardedId, isRewarded: true);
    }

    public bool IsRewardedVideoLoaded() => rewardedLoaded;

    public string GetDebugString() => AdMobAdSetter.DebugText(isEntryMain, entryLoaded, ingameLoaded, rewardedLoaded);

    public void InterstitialFetchFinished(string id, bool result)
    {
        // The id chooses the flag, and not isEntryMain, because the main interstitial may have
        // been switched while the request was waiting.
        if (id == entryId)
            entryLoaded = result;
        else if (id == ingameId)
            ingameLoaded = result;
        if (result)
            listener.OnInterstitialReceived();
        else
            listener.OnInterstitialReceiveFailed();
    }

    public void RewardedFetchFinished(string id, bool result)
    {
        rewardedLoaded = result;
        if (result)
            listener.OnRewardedVideoReceived();
        else
            listener.OnRewardedVideoReceiveFailed();
    }

    public void ShowAd(string id, bool isRewarded)
    {
        MockAd ad = SceneObject.Surviving<MockAd>();
        (ad.adId, ad.isRewarded, ad.setter) = (id, isRewarded, this);
    }

    /// <summary>Called when a fake ad was closed.</summary>
    public void AdClosed(string id, bool result)
    {
        // An id other than the rewarded one counts as an interstitial. Both interstitial flags are
        // cleared, whichever of the two was shown.
        if (id != rewardedId)
        {
            entryLoaded = ingameLoaded = false;
            listener.OnInterstitialDismissed();
            return;
        }
        // Cleared before the listener is told, so a listener that asks during its callback finds
        // no loaded video.
        rewardedLoaded = false;
        if (result)
            listener.OnRewardedVideoReceivedReward();
        else
            listener.OnRewardedVideoFailedReceiveReward();
        // The dismissal comes after the reward result, in the same order as in AdMobBase.
        listener.OnRewardedVideoDismissed();
    }

    private static void WarnOfBanner() => Logger.LogWarning("[MockAdSetter] ", "There are no mock banners.");
}
