using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>The road behind the loader's bar. It covers the change of scenes, and fades once the race is there.</summary>
public sealed class LoaderBlend : Component
{
    private const float FadeSeconds = 0.45f;

    /// <summary>One for the race's start steps, and one for what they have brought up.</summary>
    private const int UnseenFrames = 2;

    public UiGroup group = null!;
    public DioramaPicture picture = null!;

    private Rehearsal? rehearsal;

    /// <summary>Fades a part of the loader, with the curtain that was just lifted if there is one.</summary>
    public static IEnumerator<Wait> Fade(UiGroup part)
    {
        if (Curtain.IsGone)
        {
            yield return Tween.Run(part, FadeSeconds, t => part.Opacity = 1f - t);
            yield break;
        }
        // The curtain does it, at its own steady pace.
        part.Opacity = 0f;
        while (!Curtain.IsGone)
            yield return null;
    }

    protected override void OnCreated()
    {
        Object.Survive();
        Scenes.SceneLoaded += OnLevelFinishedLoading;
        Curtain.Lower(picture);
    }

    protected override void OnStart()
    {
        if (Curtain.IsDown)
            rehearsal = Rehearsal.Create();
    }

    protected override void OnDestroyed()
    {
        Curtain.Lift(0f);
        Scenes.SceneLoaded -= OnLevelFinishedLoading;
    }

    private void OnLevelFinishedLoading(Scene scene)
    {
        if (scene.Name != GameScenes.Ingame)
            return;
        AdManager.Instance.MarkSceneLoaded();
        rehearsal?.Object.Destroy();
        StartRoutine(Leave());
    }

    private IEnumerator<Wait> Leave()
    {
        // The race starts, and draws all it has behind the curtain: nobody shall see it stutter.
        for (int i = 0; i < UnseenFrames; i++)
        {
            yield return null;
            Curtain.Rehearse();
        }
        Curtain.Lift(FadeSeconds);
        yield return null;
        double there = Clock.RealtimeSinceStartup;
        yield return StartRoutine(Fade(group));
        // Without a window no frame has a length.
        string longest = Curtain.LongestFrame > 0.0 ? string.Create(CultureInfo.InvariantCulture, $" The loader's longest frame took {Curtain.LongestFrame:0} ms.") : "";
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"[Loader] The race was there {there:0.0} s after the start.{longest}"));
        Object.Destroy();
    }
}
