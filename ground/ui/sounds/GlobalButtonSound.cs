using Engine;

/// <summary>Gives a button the click that most buttons share.</summary>
public sealed class GlobalButtonSound : Component
{
    /// <summary>Plays the click. It is silent outside the race, and on an <see cref="ActionButton"/> that refuses with a sound of its own.</summary>
    public void PlaySound()
    {
        if (Object.Get<ActionButton>() is not { IsOutOfReach: true })
            SharedSounds.Press();
    }

    protected override void OnStart() => Object.Need<Button>().Clicked += PlaySound;
}
