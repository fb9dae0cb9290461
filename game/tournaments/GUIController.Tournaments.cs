/// <content>The windows of leagues and tournaments.</content>
public sealed partial class GUIController
{
    /// <summary>
    /// TournamentsWiring.Build fills these fields step by step. The nullable ones may still be null
    /// when a method here runs, so the calls on them are skipped then.
    /// </summary>
    public CompetitionController? competition;
    public MenuCompetitionController? competitionMenuView;
    public TournamentButtonController? tournamentButton;
    public TournamentProgress? tournamentProgress;
    public StartTournamentPopup startTournamentPopup = null!;
    public ActiveTournamentPopup activeTournamentPopup = null!;
    public FinishTournamentPopup finishTournamentPopup = null!;
    public RewardsPanePopup rewardsPanePopup = null!;

    public void ShowCompetition()
    {
        MenuPanel.instance.Close();
        competition?.Show();
    }

    public void OpenTournament()
    {
        if (!WrongSessionTicketPopup.AskIfElsewhere())
            TournamentManager.OpenTournamentPopup();
    }

    /// <summary>
    /// Even with true, SetActive shows the button only if TournamentButtonController.IsOpen holds,
    /// so after the first ascend.
    /// </summary>
    public void InitTournamentButton() => tournamentButton?.SetActive(true);
}
