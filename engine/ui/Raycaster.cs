namespace Engine;

/// <summary>The input switch of a screen: while it is disabled, no tap reaches its element or the elements inside.</summary>
public sealed class Raycaster : Component
{
    protected internal override void OnCreated() => Rect.Parts.Raycaster = this;

    protected internal override void OnDestroyed() => Rect.Parts.Raycaster = null;
}
