using System.Collections.Generic;
using Engine;

/// <summary>The loader's title, bar and hints. They outlive the loader scene, until the race controller is there.</summary>
public sealed class MainLoaderSplash : Component
{
    public LoaderBar loadingBar = null!;
    public LoaderProblem problem = null!;

    public static MainLoaderSplash? instance { get; private set; }

    public void DestroyLoader() => Object.Destroy();

    protected override void OnCreated()
    {
        instance = this;
        Object.Survive();
    }

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        while (true)
        {
            SceneLoad? race = FindLoad();
            while (race is { Failed: false })
            {
                loadingBar.Reach(LoaderBar.Track, LoaderBar.Race, race.Progress);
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
