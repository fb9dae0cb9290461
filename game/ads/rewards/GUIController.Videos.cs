/// <summary>The windows that offer a reward for a video.</summary>
public sealed partial class GUIController
{
    public AdPopup? adPopup;
    public AdOffPopup? adOffPopup;
    public TapRewardAdPopup? tapRewardAdPopup;

    public void ShowAdPopup()
    {
        AdRewardController.Instance.currentReward = AdRewardController.Instance.GetReward();
        adPopup?.Show();
    }

    public void ShowTapRewardAdPopup() => tapRewardAdPopup?.Show();
}
