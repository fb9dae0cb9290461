/*
 * Lays out a notice with one button that closes it; the text starts empty, and it and the button
 * are kept in fields so that the message can be set later.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class FailPopup
{
    public static FailPopup Build(Transform parent)
    {
        var popup = Make<FailPopup>(parent, 380f, 232f);
        Transform inside = popup.frame.Frame.Transform;
        popup.frame.Title.Localize("popup_notice");
        popup.popupText = Texts.Add(inside, "", Look.Body, align: Align.Center).Filling(24f, 44f, 24f, 88f);
        popup.popupText.Wraps = true;
        ActionButton ok = ActionButton.Create(inside, "FailOk", "OK", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 180f, 54f);
        ok.Clicked += popup.Close;
        popup.buttonText = ok;
        return popup;
    }
}
