using Engine;

/// <summary>Draws a transparent object before the other transparent ones. It has no effect on solid objects.</summary>
public sealed class SimpleRenderQueueExample : Component
{
    private const int First = -1000;

    protected override void OnStart() => Get<MeshRenderer>()?.DrawOrder = First;
}
