using Engine;

/// <summary>An empty component that nothing uses yet.</summary>
public sealed class SubscriptionDebugController : Component;
