/*
 * Displays a paid amount in a window that Build creates, SetReward fills and Show opens. Show
 * doesn't touch the text, so without a new SetReward the previous amount appears again.
 */
using Engine;

/// <summary>Shows an amount that a video has just paid.</summary>
public sealed class AdRewardPopup : Popup
{
    public Engine.Label rewardText = null!;

    protected override WindowHolds Holds => WindowHolds.BackKey;

    public static AdRewardPopup Build(Transform parent)
    {
        var popup = Make<AdRewardPopup>(parent, "video_paid_title", 380f, 286f);
        Transform inside = popup.frame.Frame.Transform;
        Pictures.Icon(inside, "cash").Held(Align.Top, 0f, 48f, 84f, 84f);
        popup.rewardText = Texts.Add(inside, "", Look.Px(44f), align: Align.Center, name: "Paid").Strip(138f, 54f, 16f, 16f);
        popup.AddButton("AdRewardOk", "popup_ok", popup.Close);
        return popup;
    }

    public void SetReward(BigNumber amount) => rewardText.Text = "+" + amount.GetAmount();

    public void Show() => Open();

    public override void Close()
    {
        // The welcome pack waits for this popup to go: if Leave returns false, the shop isn't
        // called.
        if (Leave())
            PremiumShopController.ShowWelcomePackPopOnGameStart();
    }
}
