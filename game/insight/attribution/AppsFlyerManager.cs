/*
 * Connects AdManager's rewarded-video event to the report in the base class, and supplies the key
 * and app id for its Init.
 */
using Quorvi.ProjectPluginParameters;

/// <summary>Reports each watched rewarded video to the <see cref="AttributionClient"/>.</summary>
public sealed class AppsFlyerManager : AppsFlyerManagerBase<AppsFlyerManager>
{
    public string package = "";

    public void Init()
    {
        package = AppInfo.Identifier;
        Init(ParameterManager.Instance.Get("attribution_app_key"), package);
    }

    protected override void SetListeners() => AdManager.RewardedVideoWatched += RewardedVideoWatched;

    /// <summary>
    /// Must mirror SetListeners, or the event would keep calling a destroyed component.
    /// </summary>
    protected override void RemoveListeners() => AdManager.RewardedVideoWatched -= RewardedVideoWatched;
}
