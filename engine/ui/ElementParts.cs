namespace Engine;

/// <summary>The living UI components of one element, at hand for drawing, taps and layout.</summary>
internal sealed class ElementParts
{
    /// <summary>The first thing drawn; more of them follow by <see cref="Graphic.Next"/>.</summary>
    public Graphic? Graphic;

    public UiGroup? Group;

    public Mask? Mask;

    public Raycaster? Raycaster;

    public LayoutBox? Layout;
}
