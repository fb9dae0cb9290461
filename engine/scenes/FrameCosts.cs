using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;

namespace Engine;

/// <summary>Measures the time of each part of a frame and of each type of component, while it is set as <see cref="Loop.Costs"/>.</summary>
public sealed class FrameCosts
{
    private const int Dearest = 8;

    private readonly Dictionary<string, long> parts = [];
    private readonly Dictionary<Type, long> components = [];
    private long partBegan = Stopwatch.GetTimestamp();
    private long stepBegan;
    private int frames;

    /// <summary>Lists the parts of a frame and the types of components that take the most time, in milliseconds a frame.</summary>
    public string Report() => $"{List(parts, static part => part)}\n{List(components, static type => type.Name)}";

    internal void BeginFrame()
    {
        frames++;
        partBegan = Stopwatch.GetTimestamp();
    }

    internal void EndPart(string name) => partBegan = Count(parts, name, partBegan);

    internal void BeginSteps() => stepBegan = Stopwatch.GetTimestamp();

    internal void EndStep(Component component) => stepBegan = Count(components, component.GetType(), stepBegan);

    private static long Count<T>(Dictionary<T, long> costs, T key, long began)
        where T : notnull
    {
        long now = Stopwatch.GetTimestamp();
        costs[key] = costs.GetValueOrDefault(key) + now - began;
        return now;
    }

    private string List<T>(Dictionary<T, long> costs, Func<T, string> name)
        where T : notnull =>
        string.Join(", ", costs.OrderByDescending(static cost => cost.Value).Take(Dearest).Select(cost =>
            FormattableString.Invariant($"{name(cost.Key)} {Stopwatch.GetElapsedTime(0, cost.Value).TotalMilliseconds / Math.Max(frames, 1):0.00}")));
}
