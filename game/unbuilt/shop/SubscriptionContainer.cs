/// <summary>The tiers of subscription; none is active.</summary>
public static class SubscriptionContainer
{
    private static readonly SubscriptionData none = new();

    public static SubscriptionData GetActiveSubscription() => none;
}
