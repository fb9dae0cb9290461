using System;

namespace Engine;

/// <summary>Sounds that are turned up and down together; part of a larger group, up to the mixer's master.</summary>
public sealed class MixerGroup
{
    internal MixerGroup(string name, MixerGroup? parent, int index)
    {
        Name = name;
        Parent = parent;
        Index = index;
    }

    public string Name { get; }

    public MixerGroup? Parent { get; }

    /// <summary>Its own level in decibels, as a player's slider sets it; 0 leaves sounds as they are, -80 is silence.</summary>
    public float Decibels { get; set; }

    internal int Index { get; }

    /// <summary>Factor for a level; silent from -80 decibels down.</summary>
    internal static float Factor(float decibels) => decibels <= -80f ? 0f : MathF.Pow(10f, decibels / 20f);
}
