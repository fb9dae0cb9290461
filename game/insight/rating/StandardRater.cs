using Quorvi.Rater.Standard;

/// <summary>Asks the player for a rating after some won stages.</summary>
public sealed class StandardRater : StandardRaterBase<StandardRater>
{
    /// <summary>The player has given an answer: no more questions.</summary>
    public readonly Saved<bool> answered = new("ShowRater", false);

    private readonly Saved<int> showCount = new("ShowRaterCount", 0);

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
        !answered.Value && !CardSetTutorialController.isShowing && !ChristmasPacksPopup.isShowing;

    public void ShowRaterWindow()
    {
        showCount.Value++;
        winStages = 1;
        Doorbell.Ring(Visitor.Rating, GUIController.instance.ShowRater);
    }
}
