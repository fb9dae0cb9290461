/// <summary>What live events have given for good.</summary>
public sealed class Bonuses
{
    /// <summary>Collect points added for every boss.</summary>
    public int additionalCollectForBoss;

    /// <summary>Share by which the gear score grows.</summary>
    public float performanceBonus;
}
