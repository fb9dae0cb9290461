using Engine;

/// <summary>Offers subscriptions; there are none yet.</summary>
public sealed class SubscriptionController : Component
{
    public static SubscriptionController? instance => null;

    public void AddStageCompleted(bool canShow)
    {
    }
}
