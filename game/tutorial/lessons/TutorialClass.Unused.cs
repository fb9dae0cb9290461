// Nothing in the game calls these yet.
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Quorvi;

public abstract partial class TutorialClass
{
    /// <summary>Hides the text and lets the time go on. The step doesn't change.</summary>
    public void ClosePopupWithoutActions()
    {
        view.Hide();
        TimeSmoother.instance.ForceStart();
        view.infoPopup.Hide();
        Time.timeScale = 1f;
    }

    /// <summary>Closes all windows, then shows a text.</summary>
    protected IEnumerator<Wait> CloseWindowsAndShowPopup(string textID)
    {
        Gui.CloseAllWindows();
        yield return new WaitForSeconds(0.5f);
        ShowInfoPopup(textID, true);
        view.fingerMover.setTarget(view.infoPopup.popupTarget, isOnText: true);
    }

    /// <summary>The size of a control, for a hole of the same size in <see cref="TutorialFade"/>.</summary>
    protected static Vector2 GetRectSize(Transform control) => control.Object.Rect.Size;
}
