using System;
using Engine;

/// <summary>Counts the windows that are open before the race: it is blurred behind some, and silent behind those that cover it.</summary>
public static class WindowCounts
{
    /// <summary>Seconds of the change between the sound of the race and that of a full-screen window.</summary>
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
        // A sponsor's break may end in a later race than it began in, which never counted it.
        FullScreen = Math.Max(FullScreen - 1, 0);
        if (FullScreen == 0)
            GameMixer.Instance.InRace.BlendTo(MixerBlend);
    }

    /// <summary>A new race begins without windows. The mixer outlives a scene that ended behind one, as it does with a change of language.</summary>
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
