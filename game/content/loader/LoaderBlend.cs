using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>The road behind the loader's bar. It covers the change of scenes, and fades once the race is there.</summary>
public sealed class LoaderBlend : Component
{
    public const float FadeSeconds = 0.45f;

    /// <summary>How long the race may take behind the curtain, whatever still comes up there.</summary>
    private const double MostSeconds = 2.0;

    public UiGroup group = null!;
    public RenderPicture picture = null!;
    public LoaderDrive drive = null!;

    private Rehearsal? rehearsal;

    protected override void OnCreated()
    {
        Object.Survive();
        drive.Object.Survive();
        Scenes.SceneLoaded += OnLevelFinishedLoading;
    }

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        // The loader's own first picture is a whole one.
        yield return null;
        if (Clock.IsByHand)
            yield break;
        Curtain.IsDown = true;
        Renderer.LongestFrame = 0.0;
        while (!drive.IsOnRoad)
            yield return null;
        if (!Scenes.IsLoaded(GameScenes.Ingame))
            rehearsal = Rehearsal.Create();
    }

    protected override void OnDestroyed()
    {
        Curtain.IsDown = false;
        Scenes.SceneLoaded -= OnLevelFinishedLoading;
        picture.Target?.Dispose();
    }

    private void OnLevelFinishedLoading(Scene scene)
    {
        if (scene.Name != GameScenes.Ingame)
            return;
        AdManager.Instance.MarkSceneLoaded();
        rehearsal?.Object.Destroy();
        StartRoutine(Fade());
    }

    private IEnumerator<Wait> Fade()
    {
        // The race starts, and draws all it has once behind the curtain: nobody shall see it stutter.
        yield return null;
        yield return null;
        double end = Clock.UnscaledTimeAsDouble + MostSeconds;
        while (Curtain.HoldsWorld && Clock.UnscaledTimeAsDouble < end)
            yield return null;
        // Its last frame stays to be faded; this one has enough to do with the first of the race.
        drive.Object.Active = false;
        drive.Object.Destroy();
        while (!Curtain.IsReady && Clock.UnscaledTimeAsDouble < end)
            yield return null;
        Curtain.IsDown = false;
        double there = Clock.RealtimeSinceStartup;
        yield return Tween.Run(this, FadeSeconds, t => group.Opacity = 1f - t);
        // Without a window no frame has a length.
        string longest = Renderer.LongestFrame > 0.0 ? string.Create(CultureInfo.InvariantCulture, $" The loader's longest frame took {Renderer.LongestFrame:0} ms.") : "";
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"[Loader] The race was there {there:0.0} s after the start.{longest}"));
        Object.Destroy();
    }
}
