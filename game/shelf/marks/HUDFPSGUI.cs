using Engine;

/// <summary>A place in a scene for a display of the frames per second; by itself it does nothing.</summary>
public sealed class HUDFPSGUI : Component;
