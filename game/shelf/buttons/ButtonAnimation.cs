using Engine;

/// <summary>Plays an animation whenever its button is clicked.</summary>
public sealed class ButtonAnimation : Component
{
    public Animator? animation;
    public string clip = "Press";
    public Button btn = null!;

    public void PlayAnimation() => animation?.Play(clip);

    protected override void OnCreated() => btn.Clicked += PlayAnimation;
}
