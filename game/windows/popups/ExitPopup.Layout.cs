/*
 * Lays out the question with two buttons: ExitQuit runs QuitGame, while ExitStay runs Close, which
 * also restarts time if the popup stopped it.
 */
using Engine;

public sealed partial class ExitPopup
{
    public static ExitPopup Build(Transform parent)
    {
        var popup = Make<ExitPopup>(parent, "popup_exit_title", 400f, 226f);
        popup.AddMessage("popup_exit_text");
        popup.AddButtons(
            ("ExitQuit", "popup_exit_quit", ButtonKind.Danger, popup.QuitGame),
            ("ExitStay", "popup_exit_stay", ButtonKind.Step, popup.Close));
        return popup;
    }
}
