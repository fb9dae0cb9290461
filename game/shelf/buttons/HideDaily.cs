using Engine;
using static Engine.Life;

/// <summary>Hides the login calendar's button while this object is shown.</summary>
public sealed class HideDaily : Component
{
    public SceneObject dailyButton = null!;

    protected override void OnEnabled() => dailyButton.Active = false;

    protected override void OnDisabled()
    {
        if (Alive(dailyButton))
            dailyButton.Active = true;
    }
}
