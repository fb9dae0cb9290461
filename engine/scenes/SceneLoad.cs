using System;
using System.Collections;
using System.Diagnostics;

namespace Engine;

/// <summary>A scene that is being built and loaded. A routine can wait for it.</summary>
public sealed class SceneLoad : Waitable
{
    private readonly Func<Scene, IEnumerator> builder;
    private readonly Construction construction;
    private IEnumerator? steps;
    private int stepsDone;

    internal SceneLoad(string name, Func<Scene, IEnumerator> builder, bool additive, bool background)
    {
        Scene = new Scene(name);
        Additive = additive;
        Background = background;
        construction = new Construction(Scene);
        Scene.Construction = construction;
        this.builder = builder;
    }

    public Scene Scene { get; }

    /// <summary>From 0 to 1. A builder can report it by yielding floats; otherwise it is estimated and approaches 0.9.</summary>
    public float Progress { get; private set; }

    /// <summary>While this is false, the scene isn't added to the loaded ones, even if it is built completely.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>Whether the scene could not be built, or a scene that was asked for later has come first. If so, it is never loaded.</summary>
    public bool Failed { get; internal set; }

    public override bool IsDone => IsLoaded || Failed;

    internal bool Additive { get; }

    internal bool Background { get; }

    internal bool IsBuilt { get; private set; }

    internal bool IsLoaded { get; private set; }

    /// <summary>Continues to build for some milliseconds; 0 means to the end.</summary>
    internal void Build(double milliseconds)
    {
        long start = Stopwatch.GetTimestamp();
        World.Building = construction;
        try
        {
            steps ??= builder(Scene);
            while (!IsBuilt)
            {
                if (!steps.MoveNext())
                {
                    IsBuilt = true;
                    Progress = 0.95f;
                    break;
                }
                stepsDone++;
                Progress = steps.Current is float told ? Math.Clamp(told, Progress, 0.95f) : 0.9f * stepsDone / (stepsDone + 10f);
                if (milliseconds > 0 && Stopwatch.GetElapsedTime(start).TotalMilliseconds >= milliseconds)
                    break;
            }
        }
        finally
        {
            World.Building = null;
        }
    }

    internal void Activate()
    {
        Scene.Construction = null;
        Scenes.Enter(this);
        construction.Open();
        Scenes.TellLoaded(Scene);
        Progress = 1f;
        IsLoaded = true;
    }
}
