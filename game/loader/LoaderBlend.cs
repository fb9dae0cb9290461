using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>
/// The road behind the loader's bar. It covers the change of scenes, and fades once the race is there. The race is already drawn behind it:
/// drawing something for the first time takes many times longer than later, and here the player doesn't notice.
/// </summary>
public sealed class LoaderBlend : Component
{
    private const float FadeSeconds = 0.45f;

    /// <summary>
    /// Frames of the race that the player doesn't see. In the first one, the race's components start. The others draw what these have created.
    /// </summary>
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
        Curtain.IsThere = Curtain.HidesRace = true;
    }

    protected override void OnDestroyed()
    {
        Scenes.SceneLoaded -= OnLevelFinishedLoading;
        drive.Object.Destroy();
        picture.Target!.Dispose();
        Curtain.IsThere = Curtain.HidesRace = false;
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
