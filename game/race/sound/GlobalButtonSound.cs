using Engine;

/// <summary>Gives a button the click that most buttons share.</summary>
public sealed class GlobalButtonSound : Component
{
    public void PlaySound() => GameController.Instance.globalButtonSource?.Play();

    protected override void OnStart() => Object.Need<Button>().Clicked += PlaySound;
}
