using Engine;

/// <summary>Switches between the pictures of two leagues with the X key.</summary>
public sealed class LeagueTester : Component
{
    private const string On = "activation";
    private const string Off = "deactivation";

    public SceneObject firstLeague = null!;
    public SceneObject secondLeague = null!;
    public Animator firstAnimator = null!;
    public Animator secondAnimator = null!;
    public bool clicked;

    protected override void OnStart()
    {
        firstAnimator = firstLeague.Need<Animator>();
        secondAnimator = secondLeague.Need<Animator>();
        firstAnimator.SetTrigger(On);
    }

    protected override void OnStep()
    {
        // A letter that is typed into a text field is no command.
        if (!DevGui.Enabled || !Input.Pressed(Key.X) || Input.WantsText)
            return;
        clicked = !clicked;
        firstAnimator.SetTrigger(clicked ? Off : On);
        secondAnimator.SetTrigger(clicked ? On : Off);
    }
}
