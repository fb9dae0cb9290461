/*
 * Shows a fixed message with one button that closes it; no callback reports the closing, and Show
 * changes nothing while it is open.
 */
using Engine;

/// <summary>Thanks a player for an honest opinion.</summary>
public sealed class ThanksPopup : Popup
{
    public static ThanksPopup Build(Transform parent)
    {
        var popup = Make<ThanksPopup>(parent, "popup_thanks_title", 380f, 286f);
        popup.AddMessage("popup_thanks_text", "heart");
        popup.AddButton("ThanksOk", "popup_ok", popup.Close);
        return popup;
    }

    public void Show() => Open();
}
