using Engine;

/// <summary>The windows of quests, calendar and achievements.</summary>
public sealed partial class GUIController
{
    public AchievmentPaneController achievmentsPane = null!;
    public ChallengeWindowController daily = null!;

    /// <summary>The button in the race that opens quests and calendar.</summary>
    public SceneObject dailyButton = null!;
    public RerollButtonPopup rerollPopup = null!;

    public void ShowAchievments()
    {
        MenuPanel.instance.Close();
        achievmentsPane.Show();
    }

    /// <summary>
    /// Opens the login calendar at once if forced. Otherwise it opens at the next good moment, if <see cref="DailyManager.MayOffer"/> is true.
    /// </summary>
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
