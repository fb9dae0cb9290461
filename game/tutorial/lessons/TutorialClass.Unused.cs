// Nothing in the game calls these yet.
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Quorvi;

public abstract partial class TutorialClass
{
    /// <summary>Takes the text away and lets the time go on; the step stays.</summary>
    public void ClosePopupWithoutActions()
    {
        view.Hide();
        TimeSmoother.instance.ForceStart();
        view.infoPopup.Hide();
        Time.timeScale = 1f;
    }

    /// <summary>Says something once no window is open any more.</summary>
    protected IEnumerator<Wait> CloseWindowsAndShowPopup(string textID)
    {
        Gui.CloseAllWindows();
        yield return new WaitForSeconds(0.5f);
        ShowInfoPopup(textID, true);
        view.fingerMover.setTarget(view.infoPopup.popupTarget, isOnText: true);
    }

    /// <summary>How large a control is, for a hole of its size.</summary>
    protected static Vector2 GetRectSize(Transform control) => control.Object.Rect.Size;
}
