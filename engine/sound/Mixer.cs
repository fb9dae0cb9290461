using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The tree of groups through which sounds play, with snapshots of their levels.</summary>
public sealed class Mixer
{
    private readonly List<MixerGroup> groups = [];
    private readonly Dictionary<string, MixerGroup> parameters = [];
    private Blend blend = new([], [], 0, 1);

    public Mixer() => Master = AddGroup("Master", null);

    public MixerGroup Master { get; }

    /// <summary>Makes a group within another; without one, within the master.</summary>
    public MixerGroup Add(string name, MixerGroup? within = null) => AddGroup(name, within ?? Master);

    /// <summary>Makes a snapshot with these levels; all other groups stay at 0 decibels in it.</summary>
    public MixerSnapshot AddSnapshot(string name, params ReadOnlySpan<(MixerGroup Group, float Decibels)> levels)
    {
        var decibels = new float[groups.Count];
        foreach ((MixerGroup group, float level) in levels)
            decibels[group.Index] = level;
        return new MixerSnapshot(this, name, decibels);
    }

    /// <summary>Gives the level of a group a name, by which <see cref="SetLevel"/> can set it.</summary>
    public void Expose(string parameter, MixerGroup group) => parameters[parameter] = group;

    public void SetLevel(string parameter, float decibels) => Exposed(parameter).Decibels = decibels;

    public float GetLevel(string parameter) => Exposed(parameter).Decibels;

    /// <summary>Blends from the present levels, even in the middle of another blend.</summary>
    internal void BlendTo(MixerSnapshot snapshot, float seconds)
    {
        var from = new float[groups.Count];
        for (int i = 0; i < from.Length; i++)
            from[i] = SnapshotLevel(i);
        blend = new Blend(from, snapshot.Decibels, Voices.Position, Math.Max(1, (long)(seconds * SoundOutput.Rate)));
    }

    internal float SnapshotLevel(int group)
    {
        // Read the field once: the main thread may replace the blend while the sound thread is in this method.
        Blend now = blend;
        float done = Math.Clamp((float)(Voices.Position - now.Start) / now.Length, 0f, 1f);
        float from = group < now.From.Length ? now.From[group] : 0f;
        float to = group < now.To.Length ? now.To[group] : 0f;
        return from + ((to - from) * done);
    }

    private MixerGroup Exposed(string parameter) =>
        parameters.GetValueOrDefault(parameter) ?? throw new ArgumentException($"The mixer has no level '{parameter}'.");

    private MixerGroup AddGroup(string name, MixerGroup? parent)
    {
        var group = new MixerGroup(this, name, parent, groups.Count);
        groups.Add(group);
        return group;
    }

    /// <summary>A change from some levels to others. Start and length are counted in frames of sound.</summary>
    private sealed record Blend(float[] From, float[] To, long Start, long Length);
}
