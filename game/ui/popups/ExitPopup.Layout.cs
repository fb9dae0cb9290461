/*
 * Lays out the question whether to quit: the left button runs QuitGame and the right one only
 * closes the popup.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class ExitPopup
{
    public static ExitPopup Build(Transform parent)
    {
        var popup = Make<ExitPopup>(parent, 400f, 226f);
        Transform inside = popup.frame.Frame.Transform;
        popup.frame.Title.Localize("popup_exit_title");
        Label text = Texts.Add(inside, "", Look.Body, align: Align.Center).Filling(24f, 44f, 24f, 88f);
        text.Wraps = true;
        text.Localize("popup_exit_text");
        // Both buttons are 172 wide and 18 from their side, which leaves 20 between them in the
        // width of 400.
        ActionButton leave = ActionButton.Create(inside, "ExitQuit", "", ButtonKind.Danger).Held(Align.BottomLeft, 18f, 20f, 172f, 54f);
        leave.Label.Localize("popup_exit_quit");
        leave.Clicked += popup.QuitGame;
        ActionButton stay = ActionButton.Create(inside, "ExitStay", "", ButtonKind.Step).Held(Align.BottomRight, 18f, 20f, 172f, 54f);
        stay.Label.Localize("popup_exit_stay");
        stay.Clicked += popup.Close;
        return popup;
    }
}
