using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>The picture of a road behind the loader's bar. Also hides the race's first frames, which take long to draw.</summary>
public sealed class LoaderBlend : Component
{
    private const float FadeSeconds = 0.45f;

    /// <summary>Frames of the race that stay hidden while its components start and are drawn for the first time.</summary>
    private const int UnseenFrames = 4;

    public UiGroup group = null!;
    public RenderPicture picture = null!;
    public LoaderDrive drive = null!;

    /// <summary>Fades a part of the loader.</summary>
    public static Tween Fade(UiGroup part) => Tween.Run(part, FadeSeconds, t => part.Opacity = 1f - t);

    protected override void OnCreated()
    {
        Object.Survive();
        drive.Object.Survive();
        Scenes.SceneLoaded += OnLevelFinishedLoading;
        Curtain.Hang();
        Curtain.HidesRace = true;
    }

    protected override void OnDestroyed()
    {
        Scenes.SceneLoaded -= OnLevelFinishedLoading;
        drive.Object.Destroy();
        picture.Target!.Dispose();
        Curtain.HidesRace = false;
        Curtain.TakeDown();
    }

    private void OnLevelFinishedLoading(Scene scene)
    {
        if (scene.Name != SceneNames.Ingame)
            return;
        AdManager.Instance.MarkSceneLoaded();
        StartRoutine(Leave());
    }

    private IEnumerator<Wait> Leave()
    {
        for (int i = 0; i < UnseenFrames; i++)
            yield return null;
        // The road stops. Its last picture stays and fades.
        drive.Object.Active = false;
        Curtain.HidesRace = false;
        double there = Clock.RealtimeSinceStartup;
        yield return Fade(group);
        Font.Prepare();
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"[Loader] The race was there {there:0.0} s after the start."));
        Object.Destroy();
    }
}
