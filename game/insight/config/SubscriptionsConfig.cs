/*
 * Holds the subscription settings of the remote configuration and checks only that their lists
 * exist.
 */
using System.Collections.Generic;

/// <summary>Which subscriptions are offered, and when.</summary>
public sealed class SubscriptionsConfig : IRemoteRecord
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

    /// <summary>
    /// A null in the text replaces the initial empty list and fails here; empty lists pass.
    /// </summary>
    public bool IsSound() => WelcomeSubType != null && SubAnimation != null && SubActiveShop != null;
}
