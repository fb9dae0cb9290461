using System;

namespace Engine;

/// <summary>Sounds that share a volume. Each group belongs to a larger one, up to the mixer's master.</summary>
public sealed class MixerGroup
{
    /// <summary>At this level and below nothing can be heard.</summary>
    public const float Silence = -80f;

    private readonly Mixer mixer;

    internal MixerGroup(Mixer mixer, string name, MixerGroup? parent, int index)
    {
        this.mixer = mixer;
        Name = name;
        Parent = parent;
        Index = index;
    }

    public string Name { get; }

    public MixerGroup? Parent { get; }

    /// <summary>Its own level in decibels, as a player's slider sets it; 0 leaves sounds as they are.</summary>
    public float Decibels { get; set; }

    internal int Index { get; }

    /// <summary>The factor for its sounds: from its own level, the snapshot's level, and those of all groups that it belongs to.</summary>
    internal float Factor()
    {
        float decibels = 0f;
        for (MixerGroup? group = this; group != null; group = group.Parent)
        {
            float level = group.Decibels + mixer.SnapshotLevel(group.Index);
            if (level <= Silence)
                return 0f;
            decibels += level;
        }
        return decibels == 0f ? 1f : MathF.Pow(10f, decibels / 20f);
    }
}
