using Engine;

/// <summary>The breath of air with which popups come and go.</summary>
public sealed class WindowSounds : Component
{
    public SoundSource open = null!;
    public SoundSource close = null!;

    /// <summary>Silent where there is no race, as in the gallery.</summary>
    public static void Play(bool opens)
    {
        if (World.One<WindowSounds>() is { } sounds)
            (opens ? sounds.open : sounds.close).Play();
    }
}
