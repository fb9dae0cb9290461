/// <summary>The tiers of subscription; none is active.</summary>
public static class SubscriptionContainer
{
    private static readonly SubscriptionData none = new();

    public static SubscriptionData GetActiveSubscription() => none;

    public static bool AnySubscriptionActive() => false;

    /// <summary>The tier to offer next, if any.</summary>
    public static SubscriptionData? GetNextSubscription() => null;
}
