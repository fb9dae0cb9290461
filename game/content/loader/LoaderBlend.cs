using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>The road behind the loader's bar. It covers the change of scenes, and fades once the race is there.</summary>
public sealed class LoaderBlend : Component
{
    public const float FadeSeconds = 0.45f;

    public UiGroup group = null!;
    public RenderPicture picture = null!;
    public LoaderDrive drive = null!;

    protected override void OnCreated()
    {
        Object.Survive();
        drive.Object.Survive();
        Scenes.SceneLoaded += OnLevelFinishedLoading;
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
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"[Loader] The race was there {Clock.RealtimeSinceStartup:0.0} s after the start."));
        AdManager.Instance.MarkSceneLoaded();
        // Its last frame stays to be faded.
        drive.Object.Destroy();
        StartRoutine(Fade());
    }

    private IEnumerator<Wait> Fade()
    {
        // The first pictures of the race take longer than a frame; nobody shall see the fade jump.
        yield return null;
        yield return null;
        yield return Tween.Run(this, FadeSeconds, t => group.Opacity = 1f - t);
        Object.Destroy();
    }
}
