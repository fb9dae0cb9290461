using System;
using System.Collections.Generic;
using System.Linq;

namespace Engine;

/// <summary>All existing components. Finds them by type, calls their frame steps, and removes what was destroyed.</summary>
public static class World
{
    private static readonly Dictionary<Type, List<Component>> byType = [];
    private static readonly StepList steps = new(StepKinds.Step);
    private static readonly StepList fixedSteps = new(StepKinds.Fixed);
    private static readonly StepList afterSteps = new(StepKinds.After);
    private static readonly StepList devGui = new(StepKinds.DevGui);
    private static readonly List<object> graves = [];
    private static readonly List<Action> forgetDestroyed = [];
    private static List<Component> starting = [];
    private static List<Component> nowStarting = [];
    private static long lastAge;
    private static int registryVersion;

    /// <summary>The scene or template that is being built; null otherwise. Callbacks wait until all of its objects exist.</summary>
    internal static Construction? Building { get; set; }

    /// <summary>The component of a type in the loaded scenes, even if it is switched off. Null if there is none.</summary>
    public static T? One<T>()
        where T : class
    {
        if (Slot<T>.Value is { } known && Life.Alive(known))
            return known;
        if (Slot<T>.Version == registryVersion)
            return null;
        Slot<T>.Remember(Find<T>());
        return Slot<T>.Value;
    }

    /// <summary>Finds a component like <see cref="One{T}"/>, but throws if there is none.</summary>
    public static T Need<T>()
        where T : class =>
        One<T>() ?? throw new InvalidOperationException(
            $"No loaded scene has a {typeof(T).Name}." + (Building == null ? "" : " What is still being built does not count yet."));

    /// <summary>All existing components of a type, oldest first.</summary>
    public static List<T> All<T>(bool includeInactive = true)
        where T : class
    {
        var found = new List<Component>();
        foreach ((Type type, List<Component> list) in byType)
        {
            if (typeof(T).IsAssignableFrom(type))
                found.AddRange(list);
        }
        found.Sort(static (a, b) => a.Age.CompareTo(b.Age));
        var result = new List<T>(found.Count);
        foreach (Component c in found)
        {
            if (includeInactive || c.ActiveAndEnabled)
                result.Add((T)(object)c);
        }
        return result;
    }

    /// <summary>Finds the first object with this name in the loaded scenes. Too slow to call in every frame.</summary>
    public static SceneObject? FindObject(string name, bool includeInactive = true)
    {
        foreach (Scene scene in Scenes.Loaded)
        {
            foreach (SceneObject root in scene.Roots)
            {
                if (FindIn(root, name, includeInactive) is { } found)
                    return found;
            }
        }
        return null;
    }

    /// <summary>Builds a tree of objects. Their callbacks run only when all of it exists.</summary>
    public static T Build<T>(Func<T> build)
    {
        if (Building != null)
            return build();
        var construction = new Construction(Scenes.ForNewObjects);
        Building = construction;
        T result;
        try
        {
            result = build();
        }
        finally
        {
            Building = null;
        }
        construction.Open();
        return result;
    }

    internal static long NextAge() => ++lastAge;

    internal static void Added(Component component)
    {
        if (Building != null)
        {
            Building.List(component);
            return;
        }
        Register(component);
        component.RefreshState();
    }

    internal static void Register(Component component)
    {
        Type type = component.GetType();
        if (!byType.TryGetValue(type, out List<Component>? list))
            byType[type] = list = [];
        list.Add(component);
        registryVersion++;
    }

    internal static void Removed(Component component)
    {
        if (byType.TryGetValue(component.GetType(), out List<Component>? list) && list.Remove(component))
            registryVersion++;
    }

    internal static void Enlist(Component component)
    {
        if (!component.Started)
            starting.Add(component);
        steps.Add(component);
        fixedSteps.Add(component);
        afterSteps.Add(component);
        devGui.Add(component);
    }

    internal static void Delist()
    {
        steps.Dropped();
        fixedSteps.Dropped();
        afterSteps.Dropped();
        devGui.Dropped();
    }

    internal static void Bury(object grave) => graves.Add(grave);

    internal static void RunStarts()
    {
        if (starting.Count == 0)
            return;
        (starting, nowStarting) = (nowStarting, starting);
        for (int i = 0; i < nowStarting.Count; i++)
        {
            Component component = nowStarting[i];
            if (component.Started || !component.Live || component.IsDestroyed)
                continue;
            component.Started = true;
            Guard(component, static c => c.OnStart(), "start step");
            if (component.ActiveAndEnabled)
                Guard(component, static c => { if (c.OnStartRoutine() is { } routine) c.StartRoutine(routine); }, "start routine");
        }
        nowStarting.Clear();
    }

    internal static void RunSteps() => steps.Run();

    internal static void RunFixedSteps() => fixedSteps.Run();

    internal static void RunAfterSteps() => afterSteps.Run();

    internal static void RunDevGui() => devGui.Run();

    /// <summary>Calls the disabled and destruction steps of everything that was destroyed since the last call.</summary>
    internal static void RunBurials()
    {
        for (int i = 0; i < graves.Count; i++)
        {
            if (graves[i] is SceneObject o)
            {
                o.Dismantle();
                o.Detach();
            }
            else if (graves[i] is Component c && !c.Object.IsDestroyed)
            {
                c.End();
                c.Object.Forget(c);
            }
        }
        if (graves.Count == 0)
            return;
        graves.Clear();
        // Forget remembered components that were destroyed: a reference to one would keep its whole scene in memory.
        foreach (Action forget in forgetDestroyed)
            forget();
    }

    /// <summary>Calls a step of every active component: first those of the scenes, then, in step order, those that survive scene loads.</summary>
    internal static void Tell(Action<Component> step, string what)
    {
        foreach (bool survivors in new[] { false, true })
        {
            List<Component> told = All<Component>(includeInactive: false);
            told.RemoveAll(c => c.Object.Scene == Scenes.Survivors != survivors);
            // Sorted by step order: a component that uploads the saved values has to come after those that save them.
            IEnumerable<Component> inOrder = survivors ? told.OrderBy(static c => c.Order) : told;
            foreach (Component c in inOrder)
            {
                if (!c.IsDestroyed)
                    Guard(c, step, what);
            }
        }
    }

    internal static void TellResized()
    {
        foreach (Component c in All<Component>())
        {
            if ((c.Steps & StepKinds.Resized) != 0 && c.Created && !c.IsDestroyed)
                Guard(c, static x => x.OnResized(), "resized step");
        }
    }

    /// <summary>Calls a step. An error is logged with the component's name, and the other components go on.</summary>
    internal static void Guard(Component component, Action<Component> step, string what)
    {
        try
        {
            step(component);
        }
        catch (Exception e)
        {
            Log.Error($"{component.GetType().Name} on '{component.Object.Name}', {what}", e);
        }
    }

    internal static void Reset()
    {
        foreach (List<Component> list in new List<List<Component>>(byType.Values))
        {
            foreach (Component c in list.ToArray())
                c.MarkDestroyed();
        }
        byType.Clear();
        steps.Clear();
        fixedSteps.Clear();
        afterSteps.Clear();
        devGui.Clear();
        graves.Clear();
        starting.Clear();
        nowStarting.Clear();
        Building = null;
        lastAge = 0;
        registryVersion++;
    }

    private static T? Find<T>()
        where T : class
    {
        Component? oldest = null;
        foreach ((Type type, List<Component> list) in byType)
        {
            if (list.Count > 0 && typeof(T).IsAssignableFrom(type) && (oldest == null || list[0].Age < oldest.Age))
                oldest = list[0];
        }
        return oldest as T;
    }

    private static SceneObject? FindIn(SceneObject o, string name, bool includeInactive)
    {
        if (o.IsDestroyed || (!includeInactive && !o.ActiveInTree))
            return null;
        if (o.Name == name)
            return o;
        for (int i = 0; i < o.Transform.ChildCount; i++)
        {
            if (FindIn(o.Transform.GetChild(i).Object, name, includeInactive) is { } found)
                return found;
        }
        return null;
    }

    private static class Slot<T>
        where T : class
    {
        public static T? Value;
        public static int Version = -1;
        private static bool isListed;

        public static void Remember(T? found)
        {
            Value = found;
            Version = registryVersion;
            if (isListed)
                return;
            isListed = true;
            forgetDestroyed.Add(static () => Value = Life.Alive(Value) ? Value : null);
        }
    }
}
