/*
 * Keeps the loading display alive across scene changes while it follows the load of the scene
 * named SceneNames.Ingame. One routine looks for that load and moves the bar; it has no end of its
 * own and stops with the object. Curtain.Lift leads to DestroyLoader, whose Fade routine destroys
 * the object at last.
 */
using System.Collections.Generic;
using Engine;

/// <summary>The loader's title, bar and hints. They survive the loader scene, and stay until the race can be seen.</summary>
public sealed class MainLoaderSplash : Component
{
    public LoaderBar loadingBar = null!;
    public LoaderProblem problem = null!;
    public UiGroup group = null!;

    /// <summary>Fills the bar, then fades out. The race appears behind it.</summary>
    public void DestroyLoader()
    {
        loadingBar.Reach(LoaderBar.Race);
        StartRoutine(Fade());
    }

    protected override void OnCreated()
    {
        Object.Survive();
        Curtain.Lift = DestroyLoader;
    }

    protected override void OnDestroyed() => Curtain.Lift = null;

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
            // The inner loop leaves a load only once it has failed, so a load here is a failed
            // one. Null means that none is listed yet, and the search repeats in the next frame.
            if (race != null)
            {
                yield return problem.Show("loader_failed");
                Scenes.Load(SceneNames.Track);
            }
            yield return null;
        }
    }

    private IEnumerator<Wait> Fade()
    {
        while (Curtain.HidesRace)
            yield return null;
        loadingBar.Reach(1f);
        yield return LoaderBlend.Fade(group);
        Object.Destroy();
    }

    private static SceneLoad? FindLoad()
    {
        for (int i = 0; i < Scenes.Loads.Count; i++)
        {
            if (Scenes.Loads[i].Scene.Name == SceneNames.Ingame)
                return Scenes.Loads[i];
        }
        return null;
    }
}
