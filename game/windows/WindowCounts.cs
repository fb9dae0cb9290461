using System;

/// <summary>Counts the windows that are open before the race: it is blurred behind some, and silent behind those that cover it.</summary>
public sealed class WindowCounts(GameController race)
{
    /// <summary>Seconds of the change between the sound of the race and that of a full-screen window.</summary>
    private const float MixerBlend = 1f;

    public int Blurring { get; private set; }

    public int FullScreen { get; private set; }

    public void AddBlurring()
    {
        PlayButtonParticles(false);
        Blurring++;
        ShowBlur();
    }

    public void RemoveBlurring()
    {
        PlayButtonParticles(true);
        Blurring = Math.Max(Blurring - 1, 0);
        ShowBlur();
    }

    public void AddFullScreen()
    {
        if (++FullScreen > 0)
            race.fullScreenWindowSnapshot?.BlendTo(MixerBlend);
    }

    public void RemoveFullScreen()
    {
        if (--FullScreen <= 0)
            race.gameSnapshot?.BlendTo(MixerBlend);
    }

    /// <summary>The mixer outlives a scene that ended behind a window, as it does with a change of language.</summary>
    public void ResetFullScreen()
    {
        FullScreen = 0;
        race.gameSnapshot?.BlendTo(MixerBlend);
    }

    private static void PlayButtonParticles(bool play)
    {
        GUIController.instance.starterPackButton?.ActiveParticles(play);
        GUIController.instance.tournamentButton?.SetParticleActive(play);
    }

    private void ShowBlur() => race.canvasCamera?.Enabled = Blurring > 0;
}
