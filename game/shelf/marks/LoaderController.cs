using Engine;

/// <summary>A place in the loader's scene for code that runs during the start; by itself it does nothing.</summary>
public sealed class LoaderController : Component;
