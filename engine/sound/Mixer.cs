using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The tree of groups through which sounds play, with snapshots of their levels.</summary>
public sealed class Mixer
{
    private readonly List<MixerGroup> groups = [];
    private readonly List<MixerSnapshot> snapshots = [];

    public Mixer() => Master = AddGroup("Master", null);

    public MixerGroup Master { get; }

    /// <summary>Makes a group within another; without one, within the master.</summary>
    public MixerGroup Add(string name, MixerGroup? within = null) => AddGroup(name, within ?? Master);

    public MixerGroup Group(string name) =>
        groups.Find(g => g.Name == name) ?? throw new ArgumentException($"The mixer has no group '{name}'.");

    /// <summary>Makes a setting with these levels; all other groups stay at 0 decibels in it. Add the groups first.</summary>
    public MixerSnapshot AddSnapshot(string name, params ReadOnlySpan<(MixerGroup Group, float Decibels)> levels)
    {
        var decibels = new float[groups.Count];
        foreach ((MixerGroup group, float level) in levels)
            decibels[group.Index] = level;
        var snapshot = new MixerSnapshot(this, name, decibels);
        snapshots.Add(snapshot);
        return snapshot;
    }

    public MixerSnapshot Snapshot(string name) =>
        snapshots.Find(s => s.Name == name) ?? throw new ArgumentException($"The mixer has no snapshot '{name}'.");

    internal void BlendTo(MixerSnapshot snapshot, float seconds)
    {
    }

    private MixerGroup AddGroup(string name, MixerGroup? parent)
    {
        var group = new MixerGroup(name, parent, groups.Count);
        groups.Add(group);
        return group;
    }
}
