using Engine;
using static Engine.Life;

/// <summary>Achievements and the login calendar, once there are any.</summary>
public sealed partial class GUIController
{
    public AchievmentPaneController? achievmentsPane;
    public DailyController? daily;
    public SceneObject? dailyButton;

    public void ShowAchievments()
    {
        MenuPanel.instance.Close();
        achievmentsPane?.Show();
    }

    /// <summary>Opens the login calendar when there is something to collect, or always when forced.</summary>
    public void ShowDaily(bool force)
    {
        if (!force && !DailyManager.Instance.CanCollectDaily())
            return;
        ChallengeWindowController.ShowDailyRewards();
        if (Alive(garage) && garage.Object.ActiveInTree)
            garage.Close();
    }
}
