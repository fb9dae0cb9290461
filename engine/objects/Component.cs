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

    /// <summary>Switches this component alone. While it is off it gets no frame steps, but its routines go on.</summary>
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

    /// <summary>Grows with each new component. Components with the same step order get their frame steps by age.</summary>
    internal long Age { get; private set; }

    internal StepKinds Steps { get; private set; }

    internal int Order { get; private set; }

    internal bool Created { get; private set; }

    internal bool Started { get; set; }

    internal bool Live => live;

    /// <summary>Whether the component belongs to a scene or template that is still being built.</summary>
    internal bool Waiting { get; set; }

    /// <summary>The step lists that contain this component, so that switching it off and on doesn't add it twice.</summary>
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

    /// <summary>Calls an action after some seconds of game time.</summary>
    public Routine? CallLater(Action action, float seconds) => CallLater(action, Wait.Scaled(seconds));

    /// <summary>Calls an action when a wait is over.</summary>
    public Routine? CallLater(Action action, Wait wait) => Routines.Later(this, action, wait);

    /// <summary>Calls an action again and again, each time after this many seconds. It also runs while game time stands still.</summary>
    public Routine? CallEvery(float seconds, Action action) => Routines.Later(this, action, Wait.Unscaled(seconds), seconds);

    /// <summary>Removes this component from its object.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        World.Bury(this);
    }

    /// <summary>Called once, when the object is first active, even if this component is switched off.</summary>
    protected internal virtual void OnCreated()
    {
    }

    protected internal virtual void OnEnabled()
    {
    }

    /// <summary>Called once, when the component is active at the start of a frame for the first time.</summary>
    protected internal virtual void OnStart()
    {
    }

    /// <summary>A start step that can wait. It runs as a routine of this component, right after <see cref="OnStart"/>.</summary>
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

    /// <summary>Called at the end of the frame, to draw developer tools with <see cref="DevGui"/>.</summary>
    protected internal virtual void OnDevGui()
    {
    }

    protected internal virtual void OnDisabled()
    {
    }

    protected internal virtual void OnDestroyed()
    {
    }

    /// <summary>Called when the part of the window that shows the game has a new size.</summary>
    protected internal virtual void OnResized()
    {
    }

    /// <summary>Called when the window is minimised and when the game goes on. If the computer sleeps, both calls come after the sleep.</summary>
    protected internal virtual void OnPaused(bool paused)
    {
    }

    protected internal virtual void OnFocus(bool focused)
    {
    }

    protected internal virtual void OnQuit()
    {
    }

    /// <summary>Called once each time another box enters a box of this object.</summary>
    protected internal virtual void OnBoxEntered(Box other)
    {
    }

    /// <summary>For the engine's own components: called when the component becomes active or inactive. Games override the other steps.</summary>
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

    /// <summary>Compares the state with the switches, and calls the creation, enabled and disabled steps that are due.</summary>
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

    /// <summary>Calls the disabled and destruction steps of a component that was destroyed.</summary>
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
