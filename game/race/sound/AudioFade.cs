using System.Collections.Generic;
using Engine;

/// <summary>A sound in three parts: a start, a loop that plays for as long as needed, and an end.</summary>
public sealed class AudioFade : Component
{
    /// <summary>A loop that goes on for long sinks to this share of its volume, so that it doesn't drown the rest.</summary>
    private const float Sunk = 0.4f;
    private const float LoudSeconds = 4f;
    private const float SinkSeconds = 10f;

    public SoundSource firstSource = null!;
    public SoundSource loopSource = null!;

    /// <summary>The volume when nothing is fading, 0 to 1.</summary>
    public float volume = 1f;

    public SoundClip? startClip;
    public SoundClip? loopClip;
    public SoundClip? endClip;
    public MixerGroup? mixer;

    /// <summary>Seconds of the start clip before the loop comes in.</summary>
    public float startFadeTimeOffset;

    public float endFadeTimeOffset;

    private Routine? opening;
    private Routine? closing;

    public void StartPlay()
    {
        // If they still run, an old closing would stop the new loop, and an old opening would let it sink.
        closing?.Stop();
        opening?.Stop();
        firstSource.Clip = startClip;
        opening = StartRoutine(Opening());
    }

    public void EndPlay()
    {
        // An opening that hasn't started the loop yet would still start it.
        opening?.Stop();
        firstSource.Clip = endClip;
        closing = StartRoutine(Closing());
    }

    public void Stop()
    {
        opening?.Stop();
        closing?.Stop();
        firstSource.Stop();
        loopSource.Stop();
    }

    protected override void OnCreated()
    {
        loopSource = AddSource();
        loopSource.Loop = true;
        loopSource.Clip = loopClip;
        firstSource = AddSource();
    }

    private SoundSource AddSource()
    {
        SoundSource source = Object.Add<SoundSource>();
        source.Volume = volume;
        source.Group = mixer;
        return source;
    }

    private IEnumerator<Wait> Opening()
    {
        firstSource.Volume = volume;
        firstSource.Play();
        yield return new WaitForSeconds(startFadeTimeOffset);
        loopSource.Volume = 0f;
        loopSource.Play();
        float seconds = Length(startClip) - startFadeTimeOffset;
        for (float t = 0f; t <= volume; t += Step(seconds))
        {
            firstSource.Volume = volume - t;
            loopSource.Volume = t;
            yield return default;
        }
        firstSource.Volume = 0f;
        loopSource.Volume = volume;
        yield return new WaitForSeconds(LoudSeconds - seconds);
        for (float t = 0f; t < 1f; t += Step(SinkSeconds))
        {
            loopSource.Volume = volume * float.Lerp(1f, Sunk, t);
            yield return default;
        }
    }

    private IEnumerator<Wait> Closing()
    {
        loopSource.Stop();
        firstSource.Volume = 0f;
        firstSource.Play();
        float seconds = Length(loopClip) - endFadeTimeOffset;
        for (float t = 0f; t <= volume; t += Step(seconds))
        {
            firstSource.Volume = t;
            loopSource.Volume = volume - t;
            yield return default;
        }
        firstSource.Volume = volume;
        loopSource.Stop();
    }

    private static float Length(SoundClip? clip) => (float)(clip?.Length ?? 0.0);

    /// <summary>How much the volumes change in this frame. A fade without a duration ends in one frame.</summary>
    private static float Step(float seconds) => seconds > 0f ? Time.deltaTime / seconds : float.MaxValue;
}
