/*
 * Creates the controls that the rest of AdPopup fills in and switches. Build leaves placeholders:
 * at each opening, Show sets the icon, reward, counts and button text, and
 * RefreshSubscriptionBonusInfo calls PlaceButtons to fit the widths. Build doesn't set
 * adNotLoadedPopup, which ShowNoVideo needs when no video is ready.
 */
using Engine;
using Quorvi.Localization;

public partial class AdPopup
{
    private const float ButtonHeight = 58f;

    public static AdPopup Build(Transform parent)
    {
        var popup = Make<AdPopup>(parent, "video_offer_title", 400f, 436f);
        Transform inside = popup.frame.Frame.Transform;
        Rays.Create(inside, Palette.Amber.Fade(0.35f)).Held(Align.Top, 0f, -20f, 300f, 300f);
        popup.rewardIcon = Pictures.Icon(inside, "cash").Held(Align.Top, 0f, 70f, 120f, 120f);
        popup.rewardText = Texts.Add(inside, "", Look.Px(40f), align: Align.Center, name: "Reward").Strip(200f, 48f, 20f, 20f);
        popup.adsLeft = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center).Strip(250f, 22f, 20f, 20f).Localize("video_left", "", "");
        popup.LiveOpsIcon = LiveOpsIcon.Create(inside, LiveOpsTaskType.hardAd).Held(Align.Top, 82f, 72f, 70f, 26f);
        popup.watchAdsInfoText = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Blueprint").Strip(284f, 20f, 20f, 20f).Localize("gameplay_video_popup_blueprint", "");
        popup.progressBar = Bar.Create(inside, BarFill.Mint).Strip(308f, 20f, 60f, 60f);
        popup.AddOfferButtons("video_no_thanks", popup.CloseButton, bottom: 24f);
        popup.subscriptionBonusInfo = Texts.Add(popup.Transform, "", Look.Second, align: Align.Center, name: "SubscriptionHint").Held(Align.Center, 0f, -250f, 400f, 22f).Localize("video_sub_hint").Object;
        return popup;
    }

    /// <summary>
    /// Must run before Show, which uses both buttons without a null check. The watch button gets no
    /// text here, because WatchText depends on the subscription.
    /// </summary>
    protected void AddOfferButtons(string declineId, System.Action decline, float bottom)
    {
        Transform inside = frame.Frame.Transform;
        declineButton = ActionButton.Create(inside, "Decline", "").Held(Align.BottomLeft, 21f, bottom, 154f, ButtonHeight);
        declineButton.Label.Localize(declineId);
        declineButton.Clicked += decline;
        watchButton = ActionButton.Create(inside, "WatchVideo", "", ButtonKind.Main).Held(Align.BottomRight, 21f, bottom, 216f, ButtonHeight);
        watchButton.Clicked += ShowAd;
    }

    /// <summary>If only one button is shown, it takes the whole width and looks like the main one.</summary>
    private void PlaceButtons(bool both)
    {
        // Takes off the margin of 21 on both sides. For a frame 400 units wide this gives 358: two
        // buttons get 154 and 191 with a gap of 13, a single one gets 358.
        float wide = frame.Frame.Rect.Size.X / Look.Unit - 42f;
        // Only this button changes its look, since the other was created as the main one.
        declineButton.Kind = both ? ButtonKind.Neutral : ButtonKind.Main;
        declineButton.Rect.Width = Look.Px(both ? 154f : wide);
        watchButton.Rect.Width = Look.Px(both ? wide - 167f : wide);
    }
}
