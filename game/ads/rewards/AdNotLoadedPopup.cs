using Engine;

/// <summary>Says that there is no video right now.</summary>
public sealed class AdNotLoadedPopup : Popup
{
    public static AdNotLoadedPopup Build(Transform parent)
    {
        var popup = Make<AdNotLoadedPopup>(parent, "video_none_title", 380f, 286f);
        popup.AddMessage("video_none_text", "monitor-play");
        popup.AddButton("AdNotLoadedOk", "popup_ok", popup.Close);
        return popup;
    }

    public void Show() => Open();

    /// <summary>Called when the popup that offered the video has closed. This one stays open, but the back key ignores it.</summary>
    public void StayAlone() => LetGo();

    public override void Close()
    {
        if (!Leave())
            frame.Close();
    }
}
