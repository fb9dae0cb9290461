using System;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Which frame steps a component type overrides.</summary>
[Flags]
internal enum StepKinds
{
    None = 0,
    Step = 1,
    Fixed = 2,
    After = 4,
    Resized = 8,
    DevGui = 16,
}

/// <summary>Components with lower numbers get their frame steps first. Without this attribute the number is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StepOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>Finds out, once for each type, which steps it overrides, and its order number.</summary>
internal static class StepTable
{
    private static readonly ConcurrentDictionary<Type, (StepKinds Kinds, int Order)> known = new();

    public static (StepKinds Kinds, int Order) Of(Type type) => known.GetOrAdd(type, static t =>
    {
        StepKinds kinds = StepKinds.None;
        if (Overrides(t, nameof(Component.OnStep)))
            kinds |= StepKinds.Step;
        if (Overrides(t, nameof(Component.OnFixedStep)))
            kinds |= StepKinds.Fixed;
        if (Overrides(t, nameof(Component.OnAfterStep)))
            kinds |= StepKinds.After;
        if (Overrides(t, nameof(Component.OnResized)))
            kinds |= StepKinds.Resized;
        if (Overrides(t, nameof(Component.OnDevGui)))
            kinds |= StepKinds.DevGui;
        return (kinds, t.GetCustomAttribute<StepOrderAttribute>()?.Order ?? 0);
    });

    private static bool Overrides(Type type, string method)
    {
        MethodInfo? found = type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, Type.EmptyTypes);
        return found != null && found.DeclaringType != typeof(Component);
    }
}
