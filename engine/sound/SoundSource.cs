using System;

namespace Engine;

/// <summary>Plays one clip at a time, and short ones on top of it. Falls silent when it is switched off.</summary>
public sealed class SoundSource : Component
{
    private Voice? voice;
    private int ticket;

    /// <summary>A source begins to play a clip, be it its own or one on top.</summary>
    public static event Action<SoundSource, SoundClip>? Begun;

    /// <summary>What it plays. A loop that is running takes a new one up where the present one comes round, to the sample.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>The clip that runs now, which may still be the one before <see cref="Clip"/>.</summary>
    public SoundClip? Playing => voice == null ? null : Voices.ClipOf(voice, ticket);

    /// <summary>0 to 1.</summary>
    public float Volume { get; set; } = 1f;

    /// <summary>How fast the clip runs: 2 is an octave up.</summary>
    public float Pitch { get; set; } = 1f;

    public bool Loop { get; set; }

    /// <summary>What it plays through; without one it is heard as it is.</summary>
    public MixerGroup? Group { get; set; }

    /// <summary>Plays its clip as soon as it is active.</summary>
    public bool PlayOnStart { get; set; }

    /// <summary>Whether its own clip plays or is due; short ones on top don't count.</summary>
    public bool IsPlaying => voice != null && Voices.IsPlaying(voice, ticket);

    /// <summary>Plays the clip from its start, also when it is playing.</summary>
    public void Play() => PlayDelayed(0f);

    /// <summary>Plays the clip after some seconds of real time: to the sample where another clip ends that was started in the same frame.</summary>
    public void PlayDelayed(double seconds)
    {
        // What has just begun goes on.
        if (Clip != null && !Loop && Voices.IsTooSoon(Clip))
            return;
        Stop();
        if (Clip == null || !ActiveAndEnabled)
            return;
        voice = Voices.Start(this, Clip, 1f, seconds, oneShot: false);
        ticket = voice.Ticket;
        Begun?.Invoke(this, Clip);
    }

    /// <summary>Plays a clip on top of whatever this source plays.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1f)
    {
        if (clip == null || !ActiveAndEnabled || Voices.IsTooSoon(clip))
            return;
        Voices.Start(this, clip, volume, 0.0, oneShot: true);
        Begun?.Invoke(this, clip);
    }

    public void Stop()
    {
        if (voice != null)
            Voices.Stop(voice, ticket);
        voice = null;
    }

    internal static void Reset() => Begun = null;

    protected internal override void OnEnabled()
    {
        if (PlayOnStart)
            Play();
    }

    protected internal override void OnDisabled()
    {
        Voices.StopAll(this);
        voice = null;
    }
}
