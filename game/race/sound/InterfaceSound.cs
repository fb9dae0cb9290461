using Engine;

/// <summary>Gives an object the sound source for one of the interface's sounds.</summary>
public static class InterfaceSound
{
    public static SoundSource Add(SceneObject o, string clip)
    {
        var source = o.Add<SoundSource>();
        source.Clip = SoundClip.Load($"sounds/{clip}.ogg");
        source.Group = GameMixer.Instance.Interface;
        return source;
    }
}
