/*
 * Creates the notice with a blank message and button, because Show sets both texts before it opens
 * the popup.
 */
using Engine;

public sealed partial class FailPopup
{
    public static FailPopup Build(Transform parent)
    {
        var popup = Make<FailPopup>(parent, "popup_notice", 380f, 232f);
        popup.popupText = popup.AddMessage("");
        popup.buttonText = popup.AddButton("FailOk", "", popup.Close);
        return popup;
    }
}
