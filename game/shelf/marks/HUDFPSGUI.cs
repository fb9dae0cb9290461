using Engine;

/// <summary>A place in a scene for a meter of its own; by itself it does nothing.</summary>
public sealed class HUDFPSGUI : Component;
