using Engine;

/// <summary>A place in a scene for a question about a permission; by itself it does nothing.</summary>
public sealed class PermissionPopup : Component;
