using Engine;

/// <summary>Shows some objects at the first click, and hides them at the next.</summary>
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
