using Engine;

/// <summary>A place in a scene for default values; by itself it does nothing.</summary>
public sealed class DefaultValues : Component;
