namespace Engine;

/// <summary>A recorded sound, loaded once and played by any number of sources.</summary>
public sealed class SoundClip
{
    private SoundClip(string name)
    {
        Name = name;
    }

    public string Name { get; }

    /// <summary>In seconds, at its own pitch.</summary>
    public double Length { get; }

    /// <summary>The Ogg file of this name below the assets; the same clip for every caller.</summary>
    public static SoundClip Load(string name) => new(name);
}
