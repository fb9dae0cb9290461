/*
 * Asks once more before the ascend. Build connects one button to AscendActions, which starts the
 * pane's TakeOff directly, and the other to ShowSharePopup, which opens a SharePopup that was
 * built for the same pane and leads to the same TakeOff.
 */
using Engine;

/// <summary>The last question before an ascend: go, tell friends first, or stay.</summary>
public sealed class AscendPopup : Popup
{
    public AscendPaneController controller = null!;
    public SharePopup sharePopup = null!;

    internal static AscendPopup Build(Transform parent, AscendPaneController pane)
    {
        var popup = Make<AscendPopup>(parent, "ascend_sure", 420f, 262f);
        popup.controller = pane;
        popup.AddMessage("ascend_sure_text").Filling(24f, 104f, 24f, 84f);
        Pictures.Icon(popup.frame.Frame.Transform, "ascend").Held(Align.Top, 0f, 44f, 56f, 56f);
        popup.AddButtons(
            ("AscendShare", "ascend_share", ButtonKind.Neutral, popup.ShowSharePopup),
            ("AscendGo", "ascend_title", ButtonKind.Main, popup.AscendActions));
        popup.AddCross();
        popup.sharePopup = SharePopup.Build(parent, pane);
        return popup;
    }

    public void Show() => Open();

    public void AscendActions()
    {
        // The default isShared of false applies on this way, so no sharing reward is paid.
        if (Leave())
            controller.TakeOff();
    }

    public void ShowSharePopup()
    {
        if (Leave())
            sharePopup.Show();
    }
}
