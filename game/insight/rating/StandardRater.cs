using Quorvi.Rater.Standard;

/// <summary>Asks the player for a rating after some won stages.</summary>
public sealed class StandardRater : StandardRaterBase<StandardRater>
{
    /// <summary>Whether the player has given a rating or feedback, and so isn't asked again. The answer "later" doesn't count.</summary>
    public readonly Saved<bool> answered = new("ShowRater", false);

    private readonly Saved<int> showCount = new("ShowRaterCount", 0);

    /// <summary>Counts the won stages. It starts again at 1 when the race scene is loaded or the prompt is launched.</summary>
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

    /// <summary>False after a rating or feedback, during the lesson about card sets, and while the seasonal packs are shown.</summary>
    public bool CanShowRaterWindow() =>
        !answered.Value && !CardSetTutorialController.isShowing && !ChristmasPacksPopup.isShowing;

    public void ShowRaterWindow()
    {
        showCount.Value++;
        winStages = 1;
        Doorbell.Ring(Visitor.Rating, GUIController.instance.ShowRater);
    }
}
