using Engine;

/// <summary>A view inside a larger menu. A hidden view is only transparent, so its routines go on.</summary>
public abstract class MenuObject : Component
{
    public UiGroup groupObject = null!;
    public Raycaster? raycaster;
    public ScrollView? scrollRect;

    public virtual void Show() => SetShown(true);

    public virtual void Close() => SetShown(false);

    /// <summary>Adds a view to the object that contains its elements.</summary>
    protected static T Make<T>(SceneObject holder)
        where T : MenuObject, new()
    {
        T pane = holder.Add<T>();
        pane.groupObject = holder.Add<UiGroup>();
        pane.groupObject.FadesAsOne = false;
        pane.raycaster = holder.Add<Raycaster>();
        return pane;
    }

    private void SetShown(bool shown)
    {
        groupObject.Opacity = shown ? 1f : 0f;
        if (raycaster != null)
            raycaster.Enabled = shown;
        if (scrollRect != null)
            scrollRect.Enabled = shown;
    }
}
