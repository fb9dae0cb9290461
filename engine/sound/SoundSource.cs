using System;

namespace Engine;

/// <summary>Plays one clip, and short clips on top of it. It stops when it is switched off.</summary>
public sealed class SoundSource : Component
{
    private Voice? voice;
    private int ticket;

    /// <summary>
    /// Raised when any source starts a clip: its own one, or a short one on top. The number is the clip's rarity: 1 if it wasn't heard lately,
    /// less if it was.
    /// </summary>
    public static event Action<SoundSource, SoundClip, float>? Begun;

    /// <summary>The clip to play. If a loop is running, the new clip begins exactly at the end of the present one.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>The clip that plays or waits for its start. After a change of <see cref="Clip"/>, this can still be the old clip.</summary>
    public SoundClip? Playing => voice == null ? null : Voices.ClipOf(voice, ticket);

    /// <summary>0 to 1.</summary>
    public float Volume { get; set; } = 1f;

    /// <summary>How fast the clip runs: 2 is an octave up.</summary>
    public float Pitch { get; set; } = 1f;

    public bool Loop { get; set; }

    /// <summary>The mixer group whose level also applies to this source; null for none.</summary>
    public MixerGroup? Group { get; set; }

    /// <summary>Plays its clip as soon as it is active.</summary>
    public bool PlayOnStart { get; set; }

    /// <summary>Whether its own clip plays or waits for its start; short clips on top don't count.</summary>
    public bool IsPlaying => voice != null && Voices.IsPlaying(voice, ticket);

    /// <summary>Plays the clip from its beginning, even if it is already playing.</summary>
    public void Play() => PlayDelayed(0f);

    /// <summary>Plays the clip after some seconds of real time.</summary>
    /// <remarks>To play it right after another clip, start the other clip in the same frame, and pass the other clip's length.</remarks>
    public void PlayDelayed(double seconds)
    {
        // This source or another one has just started the same clip: let it play on, and don't start it twice.
        if (Clip != null && !Loop && Voices.IsTooSoon(Clip))
            return;
        Stop();
        if (Clip == null || !ActiveAndEnabled)
            return;
        // The music begins anew with each scene, at its usual volume.
        float rarity = Loop || Clip.IsLong ? 1f : Voices.Count(Clip);
        voice = Voices.Start(this, Clip, rarity, seconds, oneShot: false);
        ticket = voice.Ticket;
        Begun?.Invoke(this, Clip, rarity);
    }

    /// <summary>Plays a clip once, on top of the source's own clip.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1f)
    {
        if (clip == null || !ActiveAndEnabled || Voices.IsTooSoon(clip))
            return;
        float rarity = Voices.Count(clip);
        Voices.Start(this, clip, volume * rarity, 0.0, oneShot: true);
        Begun?.Invoke(this, clip, rarity);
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
