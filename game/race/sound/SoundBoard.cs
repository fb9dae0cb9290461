using Engine;

/// <summary>Plays single sounds for callers that have no sound source of their own.</summary>
public sealed class SoundBoard : Component
{
    /// <summary>How many sounds can play at the same time. More could not be told apart.</summary>
    private const int Most = 8;

    /// <summary>How much the pitch varies, so that a sound is never quite the same twice.</summary>
    private const float Sway = 0.01f;

    private readonly SoundSource[] sources = new SoundSource[Most];
    private int next;
    private float sway;

    public static SoundBoard Instance => World.One<SoundBoard>() ?? SceneObject.Surviving<SoundBoard>();

    public SoundSource Play(SoundClip clip, float pitch)
    {
        SoundSource source = Free();
        source.Clip = clip;
        sway = (sway + 0.618f) % 1f;
        source.Pitch = pitch * (1f + (Sway * ((2f * sway) - 1f)));
        source.Play();
        return source;
    }

    protected override void OnCreated()
    {
        for (int i = 0; i < Most; i++)
        {
            sources[i] = Object.Add<SoundSource>();
            sources[i].Group = GameMixer.Instance.Interface;
        }
    }

    private SoundSource Free()
    {
        for (int i = 0; i < Most; i++)
        {
            next = (next + 1) % Most;
            if (!sources[next].IsPlaying)
                break;
        }
        return sources[next];
    }
}
