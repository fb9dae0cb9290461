using System;
using System.Collections;
using System.Collections.Generic;

namespace Engine;

/// <summary>Builds, loads and unloads scenes by name. Loads take place at the end of a frame, never inside the call.</summary>
public static class Scenes
{
    private const double UsualBudget = 6.0;

    /// <summary>An ending scene is cleared up to this many times, because objects can create others when they end.</summary>
    private const int LastRounds = 10;

    private static readonly Dictionary<string, Func<Scene, IEnumerator>> builders = [];
    private static readonly List<Scene> loaded = [];
    private static readonly List<SceneLoad> loads = [];
    private static readonly List<Scene> leaving = [];

    /// <summary>The first game of a process begins in the same state as one after a reset.</summary>
    static Scenes() => Reset();

    /// <summary>Milliseconds of each frame that are spent on building a scene in the background. 0 builds the whole scene in one frame.</summary>
    public static double BackgroundBudget { get; set; } = UsualBudget;

    public static event Action<Scene>? SceneLoaded;

    /// <summary>Holds the objects that outlive scene loads.</summary>
    public static Scene Survivors { get; private set; } = null!;

    public static Scene? Active { get; private set; }

    /// <summary>The loaded scenes, survivors included.</summary>
    public static IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>The scenes that are being built or wait for their activation.</summary>
    public static IReadOnlyList<SceneLoad> Loads => loads;

    internal static Scene ForNewObjects => World.Building?.Scene ?? Active ?? Survivors;

    /// <summary>Sets the builder of a scene. It yields wherever the rest of the work may wait for the next frame.</summary>
    public static void Register(string name, Func<Scene, IEnumerator> builder) => builders[name] = builder;

    public static bool IsRegistered(string name) => builders.ContainsKey(name);

    /// <summary>Replaces all loaded scenes except <see cref="Survivors"/> at the end of this frame.</summary>
    public static SceneLoad Load(string name) => Begin(name, additive: false, background: false);

    /// <summary>Builds a scene over several frames, then replaces the loaded ones.</summary>
    public static SceneLoad LoadInBackground(string name) => Begin(name, additive: false, background: true);

    /// <summary>Adds a scene to the loaded ones.</summary>
    public static SceneLoad Add(string name, bool background = false) => Begin(name, additive: true, background);

    public static void Unload(string name)
    {
        if (loaded.Find(s => s.Name == name && s != Survivors) is { } scene)
            leaving.Add(scene);
    }

    public static bool IsLoaded(string name) => loaded.Exists(s => s.Name == name);

    internal static void RunLoads()
    {
        for (int i = 0; i < leaving.Count; i++)
            End(leaving[i]);
        leaving.Clear();
        for (int i = 0; i < loads.Count; i++)
        {
            SceneLoad load = loads[i];
            try
            {
                if (!load.IsBuilt)
                    load.Build(load.Background ? BackgroundBudget : 0.0);
                if (!load.IsBuilt || !load.AllowActivation)
                    continue;
                if (!load.Additive)
                {
                    DropBefore(i);
                    i = 0;
                }
                loads.RemoveAt(i--);
                load.Activate();
            }
            catch (Exception e)
            {
                if (loads.Remove(load))
                    i--;
                load.Failed = true;
                Log.Error($"Scene '{load.Scene.Name}' could not be built", e);
            }
        }
    }

    internal static void Enter(SceneLoad load)
    {
        if (!load.Additive)
        {
            foreach (Scene old in loaded.ToArray())
            {
                if (old != Survivors)
                    End(old);
            }
        }
        loaded.Add(load.Scene);
        if (load.Additive && Active != null)
            return;
        Active = load.Scene;
        Clock.SceneLoaded();
    }

    internal static void TellLoaded(Scene scene)
    {
        try
        {
            SceneLoaded?.Invoke(scene);
        }
        catch (Exception e)
        {
            // Only the listener has failed. The scene itself is loaded and runs.
            Log.Error($"A listener of the loaded scene '{scene.Name}'", e);
        }
    }

    internal static void Reset()
    {
        builders.Clear();
        loads.Clear();
        leaving.Clear();
        loaded.Clear();
        Survivors = new Scene("Survivors");
        loaded.Add(Survivors);
        // Objects made before the first load belong to this scene, which ends with that load.
        Active = new Scene("Start");
        loaded.Add(Active);
        SceneLoaded = null;
        BackgroundBudget = UsualBudget;
    }

    private static SceneLoad Begin(string name, bool additive, bool background)
    {
        if (!builders.TryGetValue(name, out Func<Scene, IEnumerator>? builder))
            throw new ArgumentException($"There is no scene '{name}'.");
        var load = new SceneLoad(name, builder, additive, background);
        loads.Add(load);
        return load;
    }

    /// <summary>Drops loads that began earlier: the scenes that wanted them end now.</summary>
    private static void DropBefore(int index)
    {
        for (int i = 0; i < index; i++)
            loads[i].Failed = true;
        loads.RemoveRange(0, index);
    }

    private static void End(Scene scene)
    {
        for (int round = 0; scene.Roots.Count > 0; round++)
        {
            if (round == LastRounds)
            {
                Log.Error($"'{scene.Roots[0]}' is created again whenever the scene '{scene.Name}' ends.");
                break;
            }
            foreach (SceneObject root in new List<SceneObject>(scene.Roots))
                root.Destroy();
            World.RunBurials();
        }
        loaded.Remove(scene);
        if (Active == scene)
            Active = null;
    }
}
