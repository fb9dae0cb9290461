/// <summary>Shows an amount that a video has just paid.</summary>
public sealed partial class AdRewardPopup : Popup
{
    public Engine.Label rewardText = null!;

    protected override WindowHolds Holds => WindowHolds.BackKey;

    public void SetReward(BigNumber amount) => rewardText.Text = "+" + amount.GetAmount();

    public void Show() => Open();

    public override void Close()
    {
        if (Leave())
            PremiumShopController.ShowWelcomePackPopOnGameStart();
    }
}
