using Engine;

/// <summary>Sets the order in which a renderer is drawn among other transparent ones.</summary>
public sealed class Sorting3D : Component
{
    public MeshRenderer? r;
    public int order;

    protected override void OnStart() => r?.DrawOrder = order;
}
