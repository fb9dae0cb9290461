using Engine;

/// <summary>A window that the back key knows exactly as long as its object is active.</summary>
public abstract class MenuWindow : Component, IClose
{
    public virtual void Close() => Object.Active = false;

    public virtual void Show() => Object.Active = true;

    protected override void OnEnabled() => GUIController.instance.AddToBackQueue(Object);

    protected override void OnDisabled()
    {
        // The whole interface may be on its way out, and its root with it.
        if (World.One<GUIController>() is { } gui)
            gui.LeaveBackQueue(Object);
    }
}
