using Engine;

/// <summary>A piece of the road, and whether it is free to be placed.</summary>
public struct Module(SceneObject module, bool available)
{
    public SceneObject module = module;
    public bool available = available;
}
