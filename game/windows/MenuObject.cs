using Engine;

/// <summary>A pane inside a larger menu. Hidden it is only clear: it keeps its state and its routines.</summary>
public abstract class MenuObject : Component
{
    public UiGroup groupObject = null!;
    public Raycaster? raycaster;
    public ScrollView? scrollRect;

    public virtual void Show() => SetShown(true);

    public virtual void Close() => SetShown(false);

    private void SetShown(bool shown)
    {
        groupObject.Opacity = shown ? 1f : 0f;
        if (raycaster != null)
            raycaster.Enabled = shown;
        if (scrollRect != null)
            scrollRect.Enabled = shown;
    }
}
