using Engine;

/// <summary>Starts an animation whenever its object is switched on.</summary>
public sealed class PlayAtStart : Component
{
    public string clip = "";

    protected override void OnEnabled() => Get<Animator>()?.Play(clip);
}
