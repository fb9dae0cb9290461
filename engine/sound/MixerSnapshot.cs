namespace Engine;

/// <summary>Levels for all groups of a mixer, added to the groups' own levels.</summary>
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

    /// <summary>One level for each group, in the order in which the groups were added.</summary>
    internal float[] Decibels { get; }

    /// <summary>Blends from the present levels to these, in real time.</summary>
    public void BlendTo(float seconds) => mixer.BlendTo(this, seconds);
}
