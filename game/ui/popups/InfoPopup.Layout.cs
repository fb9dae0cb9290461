/*
 * Lays out an information popup with one button that closes it.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class InfoPopup
{
    public static InfoPopup Build(Transform parent)
    {
        var popup = Make<InfoPopup>(parent, 400f, 246f);
        Transform inside = popup.frame.Frame.Transform;
        popup.frame.Title.Localize("popup_info");
        Label text = Texts.Add(inside, "", Look.Body, align: Align.Center).Filling(24f, 44f, 24f, 88f);
        text.Wraps = true;
        // Localized with an empty id for now; what Localize returns is kept in message, which
        // gives the class a hold on the text after Build.
        popup.message = text.Localize("");
        ActionButton ok = ActionButton.Create(inside, "InfoOk", "", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 180f, 54f);
        ok.Label.Localize("popup_ok");
        ok.Clicked += popup.Close;
        return popup;
    }
}
