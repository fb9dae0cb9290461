using Engine;

/// <summary>Fixes when a renderer is drawn among others that one sees through.</summary>
public sealed class Sorting3D : Component
{
    public MeshRenderer? r;
    public int order;

    protected override void OnStart() => r?.DrawOrder = order;
}
