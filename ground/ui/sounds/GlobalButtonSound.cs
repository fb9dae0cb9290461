using Engine;

/// <summary>Gives a button the click that most buttons share.</summary>
public sealed class GlobalButtonSound : Component
{
    /// <summary>Silent on buttons outside the race, and on those that refuse: they have a sound of their own.</summary>
    public void PlaySound()
    {
        if (Object.Get<ActionButton>() is not { IsOutOfReach: true })
            SharedSounds.Press();
    }

    protected override void OnStart() => Object.Need<Button>().Clicked += PlaySound;
}
