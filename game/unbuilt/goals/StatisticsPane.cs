using Engine;

/// <summary>What the player has done so far, in numbers; nobody shows it yet.</summary>
public sealed class StatisticsPane : Component
{
    public void Show()
    {
    }
}
