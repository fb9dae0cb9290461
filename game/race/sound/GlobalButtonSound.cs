using Engine;

/// <summary>Gives a button the click that most buttons share.</summary>
public sealed class GlobalButtonSound : Component
{
    /// <summary>Silent on buttons outside the race.</summary>
    public void PlaySound() => World.One<GameController>()?.globalButtonSource?.Play();

    protected override void OnStart() => Object.Need<Button>().Clicked += PlaySound;
}
