using Engine;

/// <summary>An invisible margin around a control. Taps on it count as taps on the control.</summary>
public sealed class TapRoom : Graphic
{
    /// <summary>Adds some room to the sides, above and below.</summary>
    public static void Around(Component control, float sideways, float upright)
    {
        TapRoom room = SceneObject.Ui(nameof(TapRoom), control.Transform).Add<TapRoom>().Filling(-sideways, -upright, -sideways, -upright);
        room.CatchesTaps = true;
        room.Transform.SetAsFirstSibling();
    }

    protected override void Draw(UiCanvas canvas)
    {
    }
}
