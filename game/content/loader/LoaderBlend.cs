using System.Collections.Generic;
using Engine;

/// <summary>The road behind the loader's bar. It covers the change of scenes, and fades once the race is there.</summary>
public sealed class LoaderBlend : Component
{
    private const float FadeSeconds = 0.45f;

    private const float AppearSeconds = 0.3f;

    public UiGroup group = null!;
    public RenderPicture picture = null!;
    public LoaderDrive drive = null!;

    protected override void OnCreated()
    {
        Object.Survive();
        drive.Object.Survive();
        Scenes.SceneLoaded += OnLevelFinishedLoading;
        picture.Color = Color.White.Fade(0f);
    }

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        yield return new WaitUntil(() => drive.IsReady);
        Tween.Run(this, AppearSeconds, t => picture.Color = Color.White.Fade(t));
    }

    protected override void OnDestroyed()
    {
        Scenes.SceneLoaded -= OnLevelFinishedLoading;
        picture.Target?.Dispose();
    }

    private void OnLevelFinishedLoading(Scene scene)
    {
        if (scene.Name != GameScenes.Ingame)
            return;
        AdManager.Instance.MarkSceneLoaded();
        // Its last frame stays to be faded.
        drive.Object.Destroy();
        Tween.Run(this, FadeSeconds, t => group.Opacity = 1f - t, done: Object.Destroy);
    }
}
