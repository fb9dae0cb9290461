/// <summary>A tier of subscription; this is the one without benefits.</summary>
public sealed class SubscriptionData
{
    /// <summary>Collect points added for each boss.</summary>
    public float collectorBonus;

    /// <summary>The share by which rewards of trophy and videos grow.</summary>
    public float swipeBonus;

    /// <summary>The earnings of the time away count twice.</summary>
    public bool doubleOfflineCash;

    /// <summary>Rewards still ask for a video.</summary>
    public bool swipeAdsEnabled = true;
}
