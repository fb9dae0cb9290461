using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A named animation of one object: curves that set values, and events at certain times.</summary>
public sealed class Clip(string name, float length, bool loops = false)
{
    private readonly List<(Curve Curve, Action<float> Set)> tracks = [];
    private readonly List<(float Time, Action Call)> events = [];

    public string Name { get; } = name;

    public float Length { get; } = length;

    public bool Loops { get; } = loops;

    /// <summary>Called when an <see cref="Animator"/> starts this clip.</summary>
    public Action? Entered { get; set; }

    /// <summary>Called when the animator starts another clip after this one, or this one again. Stopping the animator doesn't call it.</summary>
    public Action? Left { get; set; }

    /// <summary>The clip that follows by itself once this one has ended.</summary>
    public string? Next { get; set; }

    public Clip Track(Curve curve, Action<float> set)
    {
        tracks.Add((curve, set));
        return this;
    }

    public Clip Event(float time, Action call)
    {
        events.Add((time, call));
        return this;
    }

    /// <summary>Sets all values to those at the given time.</summary>
    public void Sample(float time)
    {
        foreach ((Curve curve, Action<float> set) in tracks)
            set(curve.Evaluate(time));
    }

    /// <summary>Calls the events that are later than <paramref name="after"/>, but not later than <paramref name="upTo"/>.</summary>
    internal void Fire(float after, float upTo)
    {
        for (int i = 0; i < events.Count; i++)
        {
            if (events[i].Time > after && events[i].Time <= upTo)
                events[i].Call();
        }
    }
}
