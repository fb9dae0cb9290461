using Engine;

/// <summary>Hides the parts of an interface that only its designer needs to see.</summary>
public sealed class CanvasMove : Component
{
    public UiRoot? canvas;
    public SceneObject[] objectsToDisable = [];
    public UiGroup[] canvasGroupsToDisable = [];

    protected override void OnCreated()
    {
        foreach (SceneObject one in objectsToDisable)
            one.Active = false;
        foreach (UiGroup group in canvasGroupsToDisable)
            group.Opacity = 0f;
    }
}
