/// <summary>Leagues and tournaments, once there are any.</summary>
public sealed partial class GUIController
{
    public CompetitionController? competition;
    public MenuCompetitionController? competitionMenuView;
    /// <summary>
    /// WindowCounts reaches this through a null-conditional call, so while it is null the particle
    /// switch is skipped.
    /// </summary>
    public TournamentButtonController? tournamentButton;
    public TournamentProgress? tournamentProgress;

    public void ShowCompetition()
    {
        // The menu closes even if competition is null; then no league screen follows.
        MenuPanel.instance.Close();
        competition?.Show();
    }

    public void OpenTournament() => TournamentManager.OpenTournamentPopup();

    public void InitTournamentButton() => tournamentButton?.SetActive(true);
}
