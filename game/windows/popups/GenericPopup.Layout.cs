/*
 * Builds the question with two separate ways out: the cross runs Close, while the buttons run
 * ButtonDeny and ButtonAccept, which don't invoke the close callback.
 */
using Engine;

public sealed partial class GenericPopup
{
    public static GenericPopup Build(Transform parent, string titleId, string textId)
    {
        var popup = Make<GenericPopup>(parent, titleId, 400f, 256f);
        popup.frame.Cross.Object.Active = true;
        popup.frame.Cross.Clicked += popup.Close;
        popup.AddMessage(textId);
        popup.AddButtons(
            ("Deny", "popup_no", ButtonKind.Neutral, popup.ButtonDeny),
            ("Accept", "popup_yes", ButtonKind.Main, popup.ButtonAccept));
        return popup;
    }
}
