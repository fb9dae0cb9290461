using Engine;

/// <summary>The road behind the loader's bar. It covers the change of scenes, and fades once the race is there.</summary>
public sealed class LoaderBlend : Component
{
    private const float FadeSeconds = 0.45f;

    public UiGroup group = null!;

    /// <summary>Films the road for the picture; stopped, it leaves its last frame to be faded.</summary>
    public LoaderDrive drive = null!;

    protected override void OnCreated()
    {
        Object.Survive();
        drive.Object.Survive();
        Scenes.SceneLoaded += OnLevelFinishedLoading;
    }

    protected override void OnDestroyed() => Scenes.SceneLoaded -= OnLevelFinishedLoading;

    private void OnLevelFinishedLoading(Scene scene)
    {
        if (scene.Name != GameScenes.Ingame)
            return;
        AdManager.Instance.MarkSceneLoaded();
        drive.Object.Destroy();
        Tween.Run(this, FadeSeconds, t => group.Opacity = 1f - t, done: Object.Destroy);
    }
}
