/*
 * Builds the popup with a heart icon, for which AddMessage uses a text offset of 108 instead of
 * 44.
 */
using Engine;

public sealed partial class ThanksPopup
{
    public static ThanksPopup Build(Transform parent)
    {
        var popup = Make<ThanksPopup>(parent, "popup_thanks_title", 380f, 286f);
        popup.AddMessage("popup_thanks_text", "heart");
        popup.AddButton("ThanksOk", "popup_ok", popup.Close);
        return popup;
    }
}
