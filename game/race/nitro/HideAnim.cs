using Engine;

/// <summary>Lets the gauge's animations show and hide an object.</summary>
public sealed class HideAnim : Component
{
    public void Hide() => Object.Active = false;

    public void Show() => Object.Active = true;
}
