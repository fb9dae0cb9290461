using Engine;

/// <summary>The league's badge over the race; there is none yet.</summary>
public sealed class MenuCompetitionController : Component
{
    public void SetLeague(int league)
    {
    }

    public void TournamentAnimation(int division)
    {
    }
}
