using Engine;

/// <summary>Draws an object before all others.</summary>
public sealed class SimpleRenderQueueExample : Component
{
    private const int First = -1000;

    protected override void OnStart() => Get<MeshRenderer>()?.DrawOrder = First;
}
