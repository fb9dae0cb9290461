/*
 * Lays out the window for a paid reward, with a cash icon, an amount and an OK button.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class AdRewardPopup
{
    public static AdRewardPopup Build(Transform parent)
    {
        var popup = Make<AdRewardPopup>(parent, 380f, 286f);
        Transform inside = popup.frame.Frame.Transform;
        popup.frame.Title.Localize("video_paid_title");
        Pictures.Icon(inside, "cash").Held(Align.Top, 0f, 48f, 84f, 84f);
        // Stays empty until SetReward writes the amount.
        popup.rewardText = Texts.Add(inside, "", Look.Px(44f), align: Align.Center, name: "Paid").Strip(138f, 54f, 16f, 16f);
        ActionButton ok = ActionButton.Create(inside, "AdRewardOk", "", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 180f, 54f);
        ok.Label.Localize("popup_ok");
        // Goes through the overridden Close, so OK can also bring up the welcome pack.
        ok.Clicked += popup.Close;
        return popup;
    }
}
