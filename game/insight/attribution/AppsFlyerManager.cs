using Quorvi.ProjectPluginParameters;

/// <summary>The game's install attribution: every watched rewarded video is reported.</summary>
public sealed class AppsFlyerManager : AppsFlyerManagerBase<AppsFlyerManager>
{
    public string package = "";

    public void Init()
    {
        package = AppInfo.Identifier;
        Init(ParameterManager.Instance.Get("attribution_app_key"), package);
    }

    protected override void SetListeners() => AdManager.RewardedVideoWatched += RewardedVideoWatched;

    protected override void RemoveListeners() => AdManager.RewardedVideoWatched -= RewardedVideoWatched;
}
