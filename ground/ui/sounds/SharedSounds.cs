using Engine;

/// <summary>The sounds that all buttons and windows share. Without a race, as in the gallery, there are none.</summary>
public sealed class SharedSounds : Component
{
    /// <summary>The rush of air when a window opens.</summary>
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
