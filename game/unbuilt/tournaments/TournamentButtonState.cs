/// <summary>What the race's button of the tournaments tells.</summary>
public enum TournamentButtonState
{
    TournamentInactive = 0,
}
