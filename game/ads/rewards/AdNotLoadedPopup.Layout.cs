using Engine;
using Quorvi.Localization;

public sealed partial class AdNotLoadedPopup
{
    public static AdNotLoadedPopup Build(Transform parent)
    {
        var popup = Make<AdNotLoadedPopup>(parent, 380f, 286f);
        Transform inside = popup.frame.Frame.Transform;
        popup.frame.Title.Localize("video_none_title");
        Pictures.Icon(inside, "monitor-play", Palette.Text2).Held(Align.Top, 0f, 46f, 60f, 60f);
        Label text = Texts.Add(inside, "", Look.Body, align: Align.Center).Filling(24f, 108f, 24f, 84f);
        text.Wraps = true;
        text.Localize("video_none_text");
        ActionButton ok = ActionButton.Create(inside, "AdNotLoadedOk", "", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 180f, 54f);
        ok.Label.Localize("popup_ok");
        ok.Clicked += popup.Close;
        return popup;
    }
}
