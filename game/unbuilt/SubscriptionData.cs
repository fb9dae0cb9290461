/// <summary>A tier of subscription; without one everything is 0.</summary>
public sealed class SubscriptionData
{
    /// <summary>Collect points added for each boss.</summary>
    public float collectorBonus;
}
