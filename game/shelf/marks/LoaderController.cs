using Engine;

/// <summary>A place in the loader's scene for what shall run beside the start; by itself it does nothing.</summary>
public sealed class LoaderController : Component;
