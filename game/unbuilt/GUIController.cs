using Engine;

/// <summary>The root of the user interface; there is none yet.</summary>
public sealed class GUIController : Component
{
    public SceneObject? dailyButton;
    public AdPopup? adOffPopup;
    public PlayerPrefsConflictPopup? playerPrefsConflictPopup;
    public FacebookConflictPopup? facebookConflictPopup;
    public StarterpackButton? starterPackButton;
    public TournamentButtonController? tournamentButton;
    public TournamentProgress? tournamentProgress;
    public CompetitionController? competition;
    public MenuCompetitionController? competitionMenuView;

    public static GUIController? instance => World.One<GUIController>();

    public void Init() => NitroPanel.instance?.Init();

    public void InitGuildButton()
    {
    }

    public void InitTournamentButton()
    {
    }

    public void ShowDaily(bool force)
    {
    }

    public void ShowCompetition()
    {
    }

    public void ShowRater()
    {
    }

    public void CloseAllWindows()
    {
    }

    public void ShowUpSwipeInfo()
    {
    }

    public void ShowLeftSwipeInfo()
    {
    }

    public void ShowRightSwipeInfo()
    {
    }

    public void HideSwipeInfo()
    {
    }
}
