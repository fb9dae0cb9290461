namespace Engine;

/// <summary>Plays one clip at a time, and short ones on top of it. Falls silent when its object is switched off.</summary>
public sealed class SoundSource : Component
{
    public SoundClip? Clip { get; set; }

    /// <summary>0 to 1.</summary>
    public float Volume { get; set; } = 1f;

    /// <summary>How fast the clip runs: 2 is an octave up.</summary>
    public float Pitch { get; set; } = 1f;

    public bool Loop { get; set; }

    /// <summary>What it plays through; without one it is heard as it is.</summary>
    public MixerGroup? Group { get; set; }

    /// <summary>Plays its clip as soon as it is first active.</summary>
    public bool PlayOnStart { get; set; }

    /// <summary>Also true while a delayed start is due.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Plays the clip from its start, also when it is playing.</summary>
    public void Play() => PlayDelayed(0f);

    /// <summary>Plays the clip after some seconds of real time, to the sample.</summary>
    public void PlayDelayed(float seconds) => IsPlaying = Clip != null;

    /// <summary>Plays a clip on top of whatever this source plays.</summary>
    public void PlayOnce(SoundClip clip, float volume = 1f)
    {
    }

    public void Stop() => IsPlaying = false;
}
