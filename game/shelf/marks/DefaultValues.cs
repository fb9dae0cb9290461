using Engine;

/// <summary>A place in a scene for values that everything begins with; by itself it does nothing.</summary>
public sealed class DefaultValues : Component;
