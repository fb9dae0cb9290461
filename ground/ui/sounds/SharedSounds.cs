using Engine;

/// <summary>What all buttons and windows sound like. Silent where there is no race, as in the gallery.</summary>
public sealed class SharedSounds : Component
{
    /// <summary>The breath of air with which windows come and go.</summary>
    public SoundSource open = null!;
    public SoundSource close = null!;
    public SoundSource pressed = null!;
    public SoundSource refused = null!;

    public static void Window(bool opens)
    {
        if (World.One<SharedSounds>() is { } sounds)
            (opens ? sounds.open : sounds.close).Play();
    }

    public static void Press() => World.One<SharedSounds>()?.pressed.Play();

    public static void Refuse() => World.One<SharedSounds>()?.refused.Play();
}
