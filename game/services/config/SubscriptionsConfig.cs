/*
 * Holds plain values without logic; until they are filled in, the switches are off, the numbers
 * zero and the lists empty, not null.
 */
using System.Collections.Generic;

/// <summary>Which subscriptions are offered, and when.</summary>
public sealed class SubscriptionsConfig
{
    public bool SubscriptionActive;
    public int SubConfigType;
    public int SubBonusShow;
    public List<int> WelcomeSubType = [];
    public int SubStageCount;
    public int SubSessionCount;
    public bool WelcomePackSub;
    public List<bool> SubAnimation = [];
    public List<bool> SubActiveShop = [];
}
