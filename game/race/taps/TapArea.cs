using Engine;

/// <summary>The whole screen under the buttons: every press on it is a tap on the race, and may become a swipe to the trophy.</summary>
public sealed class TapArea : Graphic, IPointerDown, IPointerUp
{
    public static TapArea Build(Transform parent) => SceneObject.Ui(nameof(TapArea), parent).Add<TapArea>().Filling();

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        Tapping.Note();
        GUIController.instance.Tap();
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        // Both ends of its way are told together: another finger may have come down since.
        PlayerCarController.instance.TouchDown(e.PressPosition);
        PlayerCarController.instance.TouchUp(e.Position);
    }

    /// <summary>It is only felt, never seen.</summary>
    protected override void Draw(UiCanvas canvas)
    {
    }
}
