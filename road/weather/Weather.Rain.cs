using System;
using System.Collections.Generic;
using Engine;

/// <content>Showers, and the lightning that some of them bring.</content>
public sealed partial class Weather
{
    private const float FadeStep = 0.03f;
    private const float FadeEvery = 0.1f;
    private const float FlashSeconds = 0.08f;

    public SceneObject? rain;

    /// <summary>Seconds that a shower lasts.</summary>
    public float rainDuration = 10f;

    /// <summary>Drops that hit the road.</summary>
    public SceneObject? drops;
    public DropletSpawner? dropletSpawner;
    public SoundSource? rainAudio;
    public SoundSource? lightningAudio;

    /// <summary>The sounds of thunder, near and far.</summary>
    public SoundClip[] thunder = [];
    public bool rainActive;
    public bool lightningActive;

    /// <summary>The chance in percent that rain begins when the part of the day changes.</summary>
    public float rainChance = 50f;

    /// <summary>The chance in percent of a flash, every few seconds of a shower with lightning.</summary>
    public float lightningChance = 30f;

    /// <summary>The chance in percent that a shower has lightning.</summary>
    public float stormChance = 100f;
    public float rainStartVolume;

    private Routine? lightning;
    private Routine? sound;

    public void StopRain()
    {
        ShowRain(false);
        rainActive = false;
        dropletSpawner?.StopDroplet();
        lightning?.Stop();
        lightningActive = false;
        FadeSound(StopRainSound());
    }

    private void StartRain()
    {
        ShowRain(true);
        rainActive = true;
        dropletSpawner?.StartDroplet();
        FadeSound(StartRainSound());
        CallLater(StopRain, rainDuration);
        if (Rng.Range(0f, 100f) < stormChance)
            lightning = StartRoutine(Lightning());
    }

    private void ShowRain(bool show)
    {
        if (rain != null && rain.Active != show)
            rain.Active = show;
        if (drops != null && drops.Active != show)
            drops.Active = show;
    }

    private IEnumerator<Wait> Lightning()
    {
        while (true)
        {
            if (Rng.Range(0f, 100f) < lightningChance)
            {
                lightningActive = true;
                yield return new WaitForSeconds(FlashSeconds);
                if (lightningAudio != null && thunder.Length > 0)
                {
                    lightningAudio.Pitch = 1f + Rng.Range(-0.5f, 0.5f);
                    lightningAudio.PlayOnce(thunder[Rng.Range(0, thunder.Length)]);
                }
                lightningActive = false;
            }
            yield return new WaitForSeconds(Rng.Range(1f, 5f));
        }
    }

    /// <summary>Starts a fade of the rain's sound. A fade-in and a fade-out at once might never end.</summary>
    private void FadeSound(IEnumerator<Wait> fade)
    {
        sound?.Stop();
        sound = StartRoutine(fade);
    }

    private IEnumerator<Wait> StartRainSound()
    {
        if (rainAudio == null)
            yield break;
        rainAudio.Volume = 0f;
        rainAudio.Play();
        while (rainAudio.Volume < rainStartVolume)
        {
            yield return new WaitForSeconds(FadeEvery);
            rainAudio.Volume = MathF.Min(rainAudio.Volume + FadeStep, rainStartVolume);
        }
    }

    private IEnumerator<Wait> StopRainSound()
    {
        if (rainAudio == null)
            yield break;
        while (rainAudio.Volume > 0f)
        {
            yield return new WaitForSeconds(FadeEvery);
            rainAudio.Volume = MathF.Max(rainAudio.Volume - FadeStep, 0f);
        }
        rainAudio.Stop();
    }
}
