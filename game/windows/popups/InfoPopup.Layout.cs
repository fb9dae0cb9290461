/*
 * Keeps the localized label in the message field, so that Show can refresh it with an id and
 * parameters.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class InfoPopup
{
    public static InfoPopup Build(Transform parent)
    {
        var popup = Make<InfoPopup>(parent, "popup_info", 400f, 246f);
        popup.message = popup.AddMessage("").Localize("");
        popup.AddButton("InfoOk", "popup_ok", popup.Close);
        return popup;
    }
}
