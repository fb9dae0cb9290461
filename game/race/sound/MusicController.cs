using Engine;

/// <summary>The music of the race: an opening, and then a loop that follows it without a gap.</summary>
public sealed class MusicController : Component
{
    public SoundSource musicSource = null!;
    public SoundSource loopSource = null!;
    public MixerGroup? mixer;
    public SoundClip startClip = null!;
    public SoundClip loopClip = null!;

    /// <summary>0 to 1. The volume that the player has set is applied by the mixer.</summary>
    public float volume = 1f;

    protected override void OnStart()
    {
        musicSource = AddSource(startClip);
        loopSource = AddSource(loopClip);
        loopSource.Loop = true;
        musicSource.Play();
        loopSource.PlayDelayed(startClip.Length);
    }

    private SoundSource AddSource(SoundClip clip)
    {
        SoundSource source = Object.Add<SoundSource>();
        source.Clip = clip;
        source.Volume = volume;
        source.Group = mixer;
        return source;
    }
}
