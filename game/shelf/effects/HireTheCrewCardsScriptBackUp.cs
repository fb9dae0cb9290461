using Engine;

/// <summary>Spins a wheel that shows the backs of cards. The wheel stays until the player taps.</summary>
public sealed class HireTheCrewCardsScriptBackUp : Component
{
    private const int Cards = 21;
    private const float SpinSeconds = 2.5f;

    private CardWheel wheel = null!;
    private Tween? spin;

    public static HireTheCrewCardsScriptBackUp Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(HireTheCrewCardsScriptBackUp), parent).Filling();
        var show = o.Add<HireTheCrewCardsScriptBackUp>();
        show.wheel = SceneObject.Ui("Wheel", o.Transform).Add<CardWheel>().Filling();
        o.Add<Button>().Clicked += show.EndAnim;
        o.Active = false;
        return show;
    }

    public void StartAnim()
    {
        Object.Active = true;
        spin = Tween.Run(wheel, SpinSeconds, t => wheel.Turned = Cards * t, Ease.OutCubic);
    }

    /// <summary>Hides the wheel after a tap, unless it still spins.</summary>
    public void EndAnim()
    {
        if (spin is { IsDone: true })
            Object.Active = false;
    }
}
