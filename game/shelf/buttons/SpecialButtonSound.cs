/*
 * Sets up a sound source on the button's own object, reusing one already there, and plays its clip
 * at each click.
 */
using Engine;

/// <summary>Gives a button a click sound of its own.</summary>
public sealed class SpecialButtonSound : Component
{
    public SoundSource audioSource = null!;
    public SoundClip? clip;
    public MixerGroup? mixer;

    public void PlaySound() => audioSource.Play();

    protected override void OnStart()
    {
        audioSource = Object.Get<SoundSource>() ?? Object.Add<SoundSource>();
        // Otherwise the source could sound before a click.
        audioSource.PlayOnStart = false;
        audioSource.Clip = clip;
        audioSource.Group = mixer;
        Object.Need<Button>().Clicked += PlaySound;
    }
}
