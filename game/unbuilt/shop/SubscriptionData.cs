/// <summary>A tier of subscription; this is the one without benefits.</summary>
public sealed class SubscriptionData
{
    public int id;

    /// <summary>Days; 0 without a subscription.</summary>
    public int subTime;

    /// <summary>The share by which an ascend pays more.</summary>
    public float ascendMultiplier;

    /// <summary>The earnings count twice without a video.</summary>
    public bool doubleCash;

    /// <summary>How many videos fewer a blueprint needs.</summary>
    public int lessAdsForBlueprint;

    public int additionalBpFreePack;
    public int additionalBpPremiumPack;
    public int additionalGarageBpTournaments;

    /// <summary>Collect points added for each boss.</summary>
    public float collectorBonus;

    /// <summary>The share by which rewards of trophy and videos grow.</summary>
    public float swipeBonus;

    /// <summary>The earnings of the time away count twice.</summary>
    public bool doubleOfflineCash;

    /// <summary>Rewards still ask for a video.</summary>
    public bool swipeAdsEnabled = true;
}
