using Engine;

/// <summary>Fills the screen behind the buttons, and takes taps on the race and swipes to the trophy.</summary>
public sealed class TapArea : Graphic, IPointerDown, IPointerUp
{
    public static TapArea Build(Transform parent) => SceneObject.Ui(nameof(TapArea), parent).Add<TapArea>().Filling();

    /// <summary>Call this when a press on the road ends. If it was a swipe to the trophy, the car goes there.</summary>
    public static void Swipe(PointerEvent e)
    {
        // If TouchDown were called on the press, a second finger could overwrite where the first one started.
        PlayerCarController.instance.TouchDown(e.PressPosition);
        PlayerCarController.instance.TouchUp(e.Position);
    }

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        Tapping.Note();
        GUIController.instance.Tap();
    }

    void IPointerUp.OnPointerUp(PointerEvent e) => Swipe(e);

    /// <summary>It takes taps, but nothing is drawn.</summary>
    protected override void Draw(UiCanvas canvas)
    {
    }
}
