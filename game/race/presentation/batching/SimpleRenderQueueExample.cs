using Engine;

/// <summary>Draws an object before all others.</summary>
public sealed class SimpleRenderQueueExample : Component
{
    private const int first = -1000;

    protected override void OnStart() => Get<MeshRenderer>()?.DrawOrder = first;
}
