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

    /// <summary>The moving content of a scroll view: children outside of what is seen are not drawn.</summary>
    public bool CullsChildren;

    /// <summary>The view that moves this element.</summary>
    public ScrollView? Scroller;

    /// <summary>A label that may make the element as large as its text.</summary>
    public Label? Fitting;
}
