/*
 * Lays out a yes or no question whose title and text come from the ids given to Build, with the
 * answers going to ButtonAccept and ButtonDeny.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class GenericPopup
{
    public static GenericPopup Build(Transform parent, string titleId, string textId)
    {
        var popup = Make<GenericPopup>(parent, 400f, 256f);
        Transform inside = popup.frame.Frame.Transform;
        popup.frame.Title.Localize(titleId);
        // The cross is switched on here and runs Close directly, not ButtonDeny, so leaving this
        // way does not pass through the handler for No.
        popup.frame.Cross.Object.Active = true;
        popup.frame.Cross.Clicked += popup.Close;
        Label text = Texts.Add(inside, "", Look.Body, align: Align.Center).Filling(24f, 50f, 24f, 88f);
        text.Wraps = true;
        text.Localize(textId);
        ActionButton deny = ActionButton.Create(inside, "Deny", "").Held(Align.BottomLeft, 18f, 20f, 172f, 54f);
        deny.Label.Localize("popup_no");
        deny.Clicked += popup.ButtonDeny;
        ActionButton accept = ActionButton.Create(inside, "Accept", "", ButtonKind.Main).Held(Align.BottomRight, 18f, 20f, 172f, 54f);
        accept.Label.Localize("popup_yes");
        accept.Clicked += popup.ButtonAccept;
        return popup;
    }
}
