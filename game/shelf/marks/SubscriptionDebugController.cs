using Engine;

/// <summary>A place in a scene for tools of the subscriptions; by itself it does nothing.</summary>
public sealed class SubscriptionDebugController : Component;
