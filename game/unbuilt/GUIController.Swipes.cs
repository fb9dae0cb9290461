/// <summary>The arrows that teach the swipe for the roadside trophy; there are none yet.</summary>
public sealed partial class GUIController
{
    public void ShowUpSwipeInfo()
    {
    }

    public void ShowLeftSwipeInfo()
    {
    }

    public void ShowRightSwipeInfo()
    {
    }

    public void HideSwipeInfo()
    {
    }
}
