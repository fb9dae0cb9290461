using System;
using Engine;

/// <summary>Counts the open windows. The race is blurred behind some of them, and muted behind those that cover the screen.</summary>
public static class WindowCounts
{
    /// <summary>How many seconds the sound takes to change between the race and a full-screen window.</summary>
    private const float MixerBlend = 1f;

    public static int Blurring { get; private set; }

    public static int FullScreen { get; private set; }

    public static void AddBlurring()
    {
        PlayButtonParticles(false);
        Blurring++;
        ShowBlur();
    }

    public static void RemoveBlurring()
    {
        PlayButtonParticles(true);
        Blurring = Math.Max(Blurring - 1, 0);
        ShowBlur();
    }

    public static void AddFullScreen()
    {
        FullScreen++;
        GameMixer.Instance.BehindWindow.BlendTo(MixerBlend);
    }

    public static void RemoveFullScreen()
    {
        // An ad may begin in one race and end in the next one, which hasn't counted it.
        FullScreen = Math.Max(FullScreen - 1, 0);
        if (FullScreen == 0)
            GameMixer.Instance.InRace.BlendTo(MixerBlend);
    }

    /// <summary>Called when a new race begins, because a window may still have been open when the last race ended.</summary>
    public static void Reset()
    {
        Blurring = FullScreen = 0;
        GameMixer.Instance.InRace.BlendTo(MixerBlend);
    }

    private static void PlayButtonParticles(bool play)
    {
        GUIController.instance.starterPackButton?.ActiveParticles(play);
        GUIController.instance.tournamentButton?.SetParticleActive(play);
    }

    private static void ShowBlur() => World.One<GameController>()?.canvasCamera?.Enabled = Blurring > 0;
}
