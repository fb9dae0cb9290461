using Engine;

/// <summary>Shows and hides some objects in turn.</summary>
public sealed class DropdownButton : Component
{
    public SceneObject[] objectsToDrop = [];
    public bool dropped;

    public void Drop()
    {
        dropped = !dropped;
        foreach (SceneObject o in objectsToDrop)
            o.Active = dropped;
    }
}
