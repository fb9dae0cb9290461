/*
 * Assembles the popup from a title, a message and one button, whose click runs the popup's own
 * Close.
 */
using Engine;

public sealed partial class AdNotLoadedPopup
{
    public static AdNotLoadedPopup Build(Transform parent)
    {
        var popup = Make<AdNotLoadedPopup>(parent, "video_none_title", 380f, 286f);
        popup.AddMessage("video_none_text", "monitor-play");
        popup.AddButton("AdNotLoadedOk", "popup_ok", popup.Close);
        return popup;
    }
}
