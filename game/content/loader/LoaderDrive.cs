using Engine;

/// <summary>A short road that drives past while the game starts, filmed for the loader's picture.</summary>
public sealed class LoaderDrive : Component
{
    public Camera camera = null!;
}
