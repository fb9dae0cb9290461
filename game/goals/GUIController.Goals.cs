using Engine;

/// <summary>The windows of quests, calendar, achievements and statistics.</summary>
public sealed partial class GUIController
{
    public AchievmentPaneController achievmentsPane = null!;
    public ChallengeWindowController daily = null!;

    /// <summary>The race's button of quests and calendar.</summary>
    public SceneObject dailyButton = null!;
    public RerollButtonPopup rerollPopup = null!;

    public void ShowAchievments()
    {
        MenuPanel.instance.Close();
        achievmentsPane.Show();
    }

    /// <summary>Opens the login calendar at once when forced; else when there is something to collect and the road is quiet.</summary>
    public void ShowDaily(bool force)
    {
        if (!force)
        {
            Doorbell.Ring(Visitor.Calendar, OfferDaily, static () => DailyManager.Instance.MayOffer);
            return;
        }
        CloseAllWindows();
        daily.ShowDailyRewards();
    }

    private void OfferDaily()
    {
        DailyManager.Instance.Offered();
        daily.ShowDailyRewards();
    }
}
