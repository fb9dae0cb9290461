using Engine;

/// <summary>Gives a button the click that most buttons share.</summary>
public sealed class GlobalButtonSound : Component
{
    /// <summary>Plays the click. It is silent outside the race, and after a press that the button refused with a sound of its own.</summary>
    public void PlaySound()
    {
        if (Object.Get<Headshake>() is not { HasRefused: true })
            SharedSounds.Press();
    }

    protected override void OnStart() => Object.Need<Button>().Clicked += PlaySound;
}
