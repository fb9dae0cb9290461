using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>
/// The road behind the loader's bar. It covers the change of scenes, and fades once the race is there. What lies behind it is
/// drawn all the same: first drawings take many times longer than later ones, and here nobody minds.
/// </summary>
public sealed class LoaderBlend : Component
{
    private const float FadeSeconds = 0.45f;

    /// <summary>In the first the race takes its start steps, and the others draw what they have brought up.</summary>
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
        // Its last picture stays to be faded.
        drive.Object.Active = false;
        Curtain.HidesRace = false;
        double there = Clock.RealtimeSinceStartup;
        yield return Fade(group);
        Font.Prepare();
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"[Loader] The race was there {there:0.0} s after the start."));
        Object.Destroy();
    }
}
