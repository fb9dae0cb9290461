using Engine;

/// <summary>The race's button of the tournaments; there is none yet.</summary>
public sealed class TournamentButtonController : Component
{
    public void SetActive(bool value)
    {
    }

    public void SetParticleActive(bool value)
    {
    }

    public void SetState(TournamentButtonState newState, float time)
    {
    }
}
