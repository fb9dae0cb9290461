using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A piece of behaviour on a scene object. Override the steps that it needs; the others cost nothing.</summary>
public abstract class Component
{
    private bool enabled = true;
    private bool live;
    private List<Routine>? routines;

    public SceneObject Object { get; private set; } = null!;

    public Transform Transform => Object.Transform;

    /// <summary>The rectangle of a component on a UI element.</summary>
    public RectTransform Rect => Object.Rect;

    /// <summary>Its own switch: off, it gets no frame steps, but its routines run on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            RefreshState();
        }
    }

    public bool ActiveAndEnabled => enabled && Object.ActiveInTree && !IsDestroyed;

    public bool IsDestroyed { get; private set; }

    /// <summary>Rises with each component made; the order of frame steps among equals.</summary>
    internal long Age { get; private set; }

    internal StepKinds Steps { get; private set; }

    internal int Order { get; private set; }

    internal bool Created { get; private set; }

    internal bool Started { get; set; }

    internal bool Live => live;

    /// <summary>Part of a scene or template that is still being built.</summary>
    internal bool Waiting { get; set; }

    /// <summary>The step lists it stands in, so that a switch off and on does not enter it twice.</summary>
    internal StepKinds ListedIn { get; set; }

    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>Runs a routine up to its first wait and keeps it going on later frames.</summary>
    public Routine? StartRoutine(IEnumerator<Wait> routine) => Routines.Start(this, routine);

    public void StopAllRoutines()
    {
        if (routines == null)
            return;
        for (int i = routines.Count - 1; i >= 0; i--)
        {
            if (i < routines.Count)
                routines[i].Stop();
        }
    }

    /// <summary>Calls back after some seconds of game time.</summary>
    public Routine? CallLater(Action action, float seconds) => CallLater(action, Wait.Scaled(seconds));

    /// <summary>Calls back once a wait is over.</summary>
    public Routine? CallLater(Action action, Wait wait) => Routines.Later(this, action, wait);

    /// <summary>Calls back again and again after so many seconds, also while game time stands still.</summary>
    public Routine? CallEvery(float seconds, Action action) => Routines.Later(this, action, Wait.Unscaled(seconds), seconds);

    /// <summary>Takes this component off its object.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        World.Bury(this);
    }

    /// <summary>Once, before anything else, when it is first active.</summary>
    protected internal virtual void OnCreated()
    {
    }

    protected internal virtual void OnEnabled()
    {
    }

    /// <summary>Once, at the start of the frame after its creation.</summary>
    protected internal virtual void OnStart()
    {
    }

    /// <summary>A start step that waits; runs like any routine of this component, right after <see cref="OnStart"/>.</summary>
    protected internal virtual IEnumerator<Wait>? OnStartRoutine() => null;

    protected internal virtual void OnStep()
    {
    }

    protected internal virtual void OnFixedStep()
    {
    }

    protected internal virtual void OnAfterStep()
    {
    }

    /// <summary>Draws its developer tools with <see cref="DevGui"/>, last in the frame.</summary>
    protected internal virtual void OnDevGui()
    {
    }

    protected internal virtual void OnDisabled()
    {
    }

    protected internal virtual void OnDestroyed()
    {
    }

    /// <summary>The size of the game's rectangle changed.</summary>
    protected internal virtual void OnResized()
    {
    }

    /// <summary>Minimised or asleep (true), or back (false).</summary>
    protected internal virtual void OnPaused(bool paused)
    {
    }

    protected internal virtual void OnFocus(bool focused)
    {
    }

    protected internal virtual void OnQuit()
    {
    }

    /// <summary>Another box entered a box of this object; told once until it has left.</summary>
    protected internal virtual void OnBoxEntered(Box other)
    {
    }

    /// <summary>The engine's own bookkeeping when a component begins or ceases to take part; apart from the steps that games override.</summary>
    internal virtual void OnLive(bool live)
    {
    }

    internal void Attach(SceneObject owner)
    {
        Object = owner;
        Age = World.NextAge();
        (Steps, Order) = StepTable.Of(GetType());
    }

    internal void Remember(Routine routine) => (routines ??= []).Add(routine);

    internal void ForgetRoutine(Routine routine) => routines?.Remove(routine);

    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        StopAllRoutines();
        World.Removed(this);
    }

    /// <summary>Brings its state in line with the switches: creation, enabled and disabled steps come from here.</summary>
    internal void RefreshState()
    {
        if (Waiting || IsDestroyed)
            return;
        bool should = enabled && Object.ActiveInTree;
        if (Object.ActiveInTree && !Created)
        {
            Created = true;
            World.Guard(this, static c => c.OnCreated(), "creation");
            should = enabled && Object.ActiveInTree && !IsDestroyed;
        }
        if (should == live)
            return;
        live = should;
        OnLive(should);
        if (should)
        {
            World.Enlist(this);
            World.Guard(this, static c => c.OnEnabled(), "enabled step");
        }
        else
        {
            World.Delist();
            World.Guard(this, static c => c.OnDisabled(), "disabled step");
        }
    }

    /// <summary>The disabled and destruction steps at the end of its life.</summary>
    internal void End()
    {
        if (live)
        {
            live = false;
            OnLive(false);
            World.Delist();
            World.Guard(this, static c => c.OnDisabled(), "disabled step");
        }
        if (Created)
            World.Guard(this, static c => c.OnDestroyed(), "destruction step");
    }
}
