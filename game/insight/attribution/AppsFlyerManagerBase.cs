/*
 * Wraps an AttributionClient in a component that a subclass T connects to its ad events. Init lets
 * the subclass subscribe through SetListeners, then configures and starts the client. Each watched
 * ad reported afterwards becomes an af_ad_view event, and destruction calls RemoveListeners.
 */
using System.Collections.Generic;
using Engine;

/// <summary>Starts the <see cref="AttributionClient"/> and reports watched ads to it.</summary>
public abstract class AppsFlyerManagerBase<T> : Component
    where T : AppsFlyerManagerBase<T>, new()
{
    protected const string LogTag = "[AppsFlyerManagerBase] ";

    /// <summary>
    /// A static field of a generic class exists once for each T, so different subclasses don't
    /// share an instance.
    /// </summary>
    private static T? instance;

    private readonly AttributionClient client = new();

    public static T Instance => Life.Alive(instance) ? instance : instance = SceneObject.Surviving<T>();

    /// <summary>
    /// Call this once per component, because each call runs SetListeners again.
    /// </summary>
    public void Init(string dev_Key, string package_Name)
    {
        SetListeners();
        client.SetAppKey(dev_Key);
        client.SetAppId(package_Name);
        client.SetCollectIMEI(false);
        client.SetCollectAndroidID(true);
        client.SetAndroidId(DeviceId.Value);
        client.Init(dev_Key, Object.Name);
    }

    public void RewardedVideoWatched() => ReportAdView("Rewarded");

    public void InterstitialWatched() => ReportAdView("Interstitial");

    protected virtual void SetListeners()
    {
    }

    protected virtual void RemoveListeners()
    {
    }

    protected override void OnDestroyed() => RemoveListeners();

    private void ReportAdView(string adType) =>
        client.TrackRichEvent("af_ad_view", new Dictionary<string, string> { ["af_adrev_ad_type"] = adType });
}
