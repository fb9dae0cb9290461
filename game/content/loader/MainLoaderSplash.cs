using System;
using System.Collections.Generic;
using Engine;

/// <summary>The loader's title, bar and hints. They outlive the loader scene, until the race controller is there.</summary>
public sealed class MainLoaderSplash : Component
{
    /// <summary>Milliseconds a frame for building the race, and for what it draws for the first time.</summary>
    private const double LeastBudget = 8.0;
    private const double MostBudget = 30.0;

    /// <summary>On a slow machine it is a share of the frame's time, or its few frames would make the start a long one.</summary>
    private const double ShareOfFrame = 0.25;

    public LoaderBar loadingBar = null!;
    public LoaderProblem problem = null!;
    public UiGroup group = null!;

    private double usualBudget;

    public static MainLoaderSplash? instance { get; private set; }

    /// <summary>Fills the bar and fades with the picture behind it.</summary>
    public void DestroyLoader()
    {
        loadingBar.Reach(LoaderBar.Race);
        StartRoutine(Fade());
    }

    protected override void OnCreated()
    {
        instance = this;
        Object.Survive();
        usualBudget = Scenes.BackgroundBudget;
    }

    protected override void OnStep()
    {
        // A run by hand builds as it was told to.
        if (Clock.IsByHand)
            return;
        Scenes.BackgroundBudget = Curtain.Budget = Math.Clamp(Clock.SmoothDeltaTime * 1000.0 * ShareOfFrame, LeastBudget, MostBudget);
    }

    protected override void OnDestroyed()
    {
        instance = null;
        if (!Clock.IsByHand)
            Scenes.BackgroundBudget = usualBudget;
    }

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        while (true)
        {
            SceneLoad? race = FindLoad();
            while (race is { Failed: false })
            {
                loadingBar.Reach(LoaderBar.Road, LoaderBar.Race, race.Progress);
                yield return null;
            }
            if (race != null)
            {
                yield return problem.Show("loader_failed");
                Scenes.Load(GameScenes.Track);
            }
            yield return null;
        }
    }

    private IEnumerator<Wait> Fade()
    {
        while (Curtain.IsDown)
            yield return null;
        Tween.Run(this, LoaderBlend.FadeSeconds, t => group.Opacity = 1f - t, done: Object.Destroy);
    }

    private static SceneLoad? FindLoad()
    {
        for (int i = 0; i < Scenes.Loads.Count; i++)
        {
            if (Scenes.Loads[i].Scene.Name == GameScenes.Ingame)
                return Scenes.Loads[i];
        }
        return null;
    }
}
