using Quorvi.Rater.Standard;

/// <summary>Asks the player for a rating after some won stages.</summary>
public sealed class StandardRater : StandardRaterBase<StandardRater>
{
    public const string ShowRaterKey = "ShowRater";
    private const string ShowCountKey = "ShowRaterCount";

    /// <summary>Stages won since the start, or since the prompt was last open.</summary>
    public int winStages = 1;

    public override void Init()
    {
        winStages = 1;
        Init(
            static () => AdRewardController.Instance.GetSessionNumber(),
            () => winStages,
            () => winStages,
            static () => 10,
            CanShowRaterWindow,
            ShowRaterWindow);
    }

    /// <summary>Not again after an answer, and not over another window of its kind.</summary>
    public bool CanShowRaterWindow() =>
        !PlayerPrefsController.GetBool(ShowRaterKey, false) && !CardSetTutorialController.isShowing && !ChristmasPacksPopup.isShowing;

    public void ShowRaterWindow()
    {
        PlayerPrefsController.SetInt(ShowCountKey, PlayerPrefsController.GetInt(ShowCountKey, 0) + 1);
        winStages = 1;
        Doorbell.Ring(Visitor.Rating, GUIController.instance.ShowRater);
    }
}
