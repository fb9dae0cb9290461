using Engine;

/// <summary>The five stages of a division over the race; not shown yet.</summary>
public sealed class TournamentProgress : Component
{
    public void Show()
    {
    }

    public void Hide()
    {
    }

    public void SetProgress(int progress)
    {
    }
}
