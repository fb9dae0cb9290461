using Engine;

/// <summary>The screen of the leagues; there is none yet.</summary>
public sealed class CompetitionController : Component
{
    public void Init()
    {
    }

    public void Show()
    {
    }

    public void NewLeagueAnimation(int finishedLeague)
    {
    }
}
