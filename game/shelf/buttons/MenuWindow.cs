using Engine;

/// <summary>A window that the back key can close as long as its object is active.</summary>
public abstract class MenuWindow : Component, IClose
{
    public virtual void Close() => Object.Active = false;

    public virtual void Show() => Object.Active = true;

    protected override void OnEnabled() => GUIController.instance.AddToBackQueue(Object);

    protected override void OnDisabled()
    {
        // If the whole interface is being destroyed, GUIController may be gone already.
        if (World.One<GUIController>() is { } gui)
            gui.LeaveBackQueue(Object);
    }
}
