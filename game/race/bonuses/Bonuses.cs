/// <summary>The permanent bonuses that live events have given.</summary>
public sealed class Bonuses
{
    /// <summary>Tickets that every boss pays in addition.</summary>
    public int additionalCollectForBoss;

    /// <summary>Share by which the gear score grows.</summary>
    public float performanceBonus;
}
