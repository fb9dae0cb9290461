/// <summary>The arrows that teach the swipe for the trophy.</summary>
public sealed partial class GUIController
{
    public SwipeArrowController? swipeArrowController;

    // The Show methods may be called in each frame: only a new direction starts the arrows anew.
    public void ShowUpSwipeInfo()
    {
        if (swipeArrowController is { isUpActive: false } arrows)
            arrows.ActiveSwipeUp();
    }

    public void ShowLeftSwipeInfo()
    {
        if (swipeArrowController is { isLeftActive: false } arrows)
            arrows.ActiveSwipeLeft();
    }

    public void ShowRightSwipeInfo()
    {
        if (swipeArrowController is { isRightActive: false } arrows)
            arrows.ActiveSwipeRight();
    }

    public void HideSwipeInfo()
    {
        if (swipeArrowController is { isUpActive: true } or { isLeftActive: true } or { isRightActive: true })
            swipeArrowController.DeactiveAll(true);
    }

    public void HideUpSwipeInfo()
    {
        if (swipeArrowController is { isUpActive: true })
            swipeArrowController.DeactiveAll(true);
    }
}
