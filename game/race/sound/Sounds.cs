using Engine;

/// <summary>The game's recordings by their short names, and sources that play them.</summary>
public static class Sounds
{
    /// <summary>A file of assets/sounds; the list there says which one is meant for what.</summary>
    public static SoundClip Clip(string name) => SoundClip.Load($"sounds/{name}.ogg");

    /// <summary>Adds a source for one recording to an object.</summary>
    public static SoundSource Add(SceneObject to, string clip, MixerGroup? group)
    {
        SoundSource source = to.Add<SoundSource>();
        source.Clip = Clip(clip);
        source.Group = group;
        return source;
    }
}
