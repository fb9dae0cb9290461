using System;
using Engine;

/// <summary>The player's two volumes, saved at every change and applied to the game's mixer.</summary>
public sealed class AudioController
{
    /// <summary>The volume in decibels when a slider is at its end.</summary>
    public const float maxVolumeValue = 0f;

    /// <summary>The volume in decibels when a slider is at its start.</summary>
    public const float minVolumeValue = -80f;

    private const string SoundVolumeKey = "SoundVolume";
    private const string MusicVolumeKey = "MusicVolume";

    private static AudioController? instance;

    private readonly Saved<float> soundVolume = new(SoundVolumeKey, 1f);
    private readonly Saved<float> musicVolume = new(MusicVolumeKey, 1f);
    private Mixer? masterMixer;

    private AudioController() => PlayerPrefsController.Replaced += Apply;

    public static AudioController Instance => instance ??= new AudioController();

    /// <summary>0 to 1.</summary>
    public float SoundVolume
    {
        get => soundVolume.Value;
        set
        {
            soundVolume.Value = value;
            Apply(SoundVolumeKey, value);
        }
    }

    /// <summary>0 to 1.</summary>
    public float MusicVolume
    {
        get => musicVolume.Value;
        set
        {
            musicVolume.Value = value;
            Apply(MusicVolumeKey, value);
        }
    }

    public void Init(Mixer? newMasterMixer)
    {
        masterMixer = newMasterMixer;
        Apply();
    }

    private void Apply()
    {
        Apply(MusicVolumeKey, MusicVolume);
        Apply(SoundVolumeKey, SoundVolume);
    }

    /// <summary>Sets one of the mixer's levels. Without the square root, the lower half of a slider would be almost silent.</summary>
    private void Apply(string level, float volume)
    {
        masterMixer?.SetLevel(level, float.Lerp(minVolumeValue, maxVolumeValue, Math.Clamp(MathF.Sqrt(volume), 0f, 1f)));
        SoundOutput.IsMuted = SoundVolume <= 0f && MusicVolume <= 0f;
    }
}
