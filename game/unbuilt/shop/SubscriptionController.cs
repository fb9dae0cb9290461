using System;
using Engine;

/// <summary>Offers subscriptions; there are none yet.</summary>
public sealed class SubscriptionController : Component
{
    /// <summary>Another tier may be active now.</summary>
    public static event Action? subscriptionRefreshAction
    {
        add { }
        remove { }
    }

    public static SubscriptionController? instance => null;

    public void AddStageCompleted(bool canShow)
    {
    }
}
