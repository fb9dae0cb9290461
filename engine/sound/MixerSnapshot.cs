namespace Engine;

/// <summary>One setting of all groups of a mixer, to which it can be blended; it adds to the groups' own levels.</summary>
public sealed class MixerSnapshot
{
    private readonly Mixer mixer;

    internal MixerSnapshot(Mixer mixer, string name, float[] decibels)
    {
        this.mixer = mixer;
        Name = name;
        Decibels = decibels;
    }

    public string Name { get; }

    /// <summary>One level a group, in the order in which the mixer got them.</summary>
    internal float[] Decibels { get; }

    /// <summary>Blends from how it sounds now to this setting, in real time.</summary>
    public void BlendTo(float seconds) => mixer.BlendTo(this, seconds);
}
