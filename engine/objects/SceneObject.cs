using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>An object of a scene, 3D or UI. It has a name, a place in the tree, a switch and components.</summary>
public sealed class SceneObject
{
    private readonly List<Component> components = [];
    private bool active = true;

    /// <summary>Without a parent, the object joins the scene that is being built, or else the active scene.</summary>
    public SceneObject(string name, Transform? parent = null, bool ui = false)
    {
        Name = name;
        Transform = ui ? new RectTransform(this) : new Transform(this);
        Scene = Scenes.ForNewObjects;
        Scene.AddRoot(this);
        ActiveInTree = true;
        if (parent != null)
            Transform.SetParent(parent, keepWorld: false);
    }

    public string Name { get; set; }

    public Transform Transform { get; }

    /// <summary>The rectangle of a UI element.</summary>
    public RectTransform Rect => (RectTransform)Transform;

    public Scene Scene { get; private set; }

    /// <summary>The layer, 0 to 31, by which cameras and rays choose their objects.</summary>
    public int Layer { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>Switches this object and everything below it. It is really active only if all its parents are on, too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed)
                return;
            active = value;
            RefreshActive();
        }
    }

    /// <summary>Whether this object and all its parents are on.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>True from the call of <see cref="Destroy"/> on.</summary>
    public bool IsDestroyed { get; private set; }

    public IReadOnlyList<Component> Components => components;

    public static SceneObject Ui(string name, Transform? parent = null) => new(name, parent, ui: true);

    /// <summary>Adds a component on a new object with the name of its type.</summary>
    public static T With<T>(Transform? parent = null)
        where T : Component, new() => new SceneObject(typeof(T).Name, parent).Add<T>();

    /// <summary>Adds a component on a new object with the name of its type. Both stay when another scene is loaded.</summary>
    public static T Surviving<T>()
        where T : Component, new()
    {
        var holder = new SceneObject(typeof(T).Name);
        holder.Survive();
        return holder.Add<T>();
    }

    public T Add<T>()
        where T : Component, new()
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"'{Name}' was destroyed; {typeof(T).Name} can't be added.");
        var component = new T();
        components.Add(component);
        component.Attach(this);
        World.Added(component);
        return component;
    }

    public T? Get<T>()
        where T : class
    {
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is T found && !components[i].IsDestroyed)
                return found;
        }
        return null;
    }

    public T Need<T>()
        where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"'{Name}' has no {typeof(T).Name}.");

    /// <summary>The first component of a type on this object or below it.</summary>
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.GetChild(i).Object.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    public void CollectInChildren<T>(List<T> into, bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInTree)
            return;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is T found && !components[i].IsDestroyed)
                into.Add(found);
        }
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).Object.CollectInChildren(into, includeInactive);
    }

    /// <summary>The object counts as absent at once. OnDisabled and OnDestroyed of its components run at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        World.Bury(this);
    }

    /// <summary>Keeps this object, with everything below it, when another scene is loaded.</summary>
    public void Survive()
    {
        if (Transform.Parent != null)
            Transform.SetParent(null);
        Scene.RemoveRoot(this);
        MoveTo(Scenes.Survivors);
        Scene.AddRoot(this);
    }

    public override string ToString() => Name;

    internal void MoveTo(Scene scene)
    {
        if (scene == Scene)
            return;
        Scene = scene;
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).Object.MoveTo(scene);
    }

    internal void RefreshActive()
    {
        bool now = active && (Transform.Parent?.Object.ActiveInTree ?? true);
        if (now == ActiveInTree)
            return;
        ActiveInTree = now;
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (!now)
                component.StopAllRoutines();
            component.RefreshState();
        }
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).Object.RefreshActive();
        if (Transform.Parent is { } parent)
            parent.ChildrenChanged();
    }

    internal void Forget(Component component) => components.Remove(component);

    /// <summary>Calls the disabled and destruction steps of all components of this tree, parents first.</summary>
    internal void Dismantle()
    {
        // The tree was marked as destroyed before this object was added to it, so mark the object now.
        if (!IsDestroyed)
            MarkDestroyed();
        for (int i = 0; i < components.Count; i++)
            components[i].End();
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).Object.Dismantle();
    }

    internal void Detach()
    {
        if (Transform.Parent != null)
            Transform.SetParent(null, keepWorld: false);
        Scene.RemoveRoot(this);
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        for (int i = 0; i < components.Count; i++)
            components[i].MarkDestroyed();
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (!Transform.GetChild(i).Object.IsDestroyed)
                Transform.GetChild(i).Object.MarkDestroyed();
        }
    }
}
