namespace Engine;

/// <summary>The active UI components of one element, for quick access. A disabled raycaster is kept here, too.</summary>
internal sealed class ElementParts
{
    /// <summary>The graphic that is drawn first. <see cref="Graphic.Next"/> leads to the others.</summary>
    public Graphic? Graphic;

    public UiGroup? Group;

    public Mask? Mask;

    public Raycaster? Raycaster;

    public LayoutBox? Layout;

    /// <summary>True for the content of a scroll view: children outside the visible part are not drawn.</summary>
    public bool CullsChildren;

    /// <summary>The scroll view on this element, or the scroll view whose content this element is.</summary>
    public ScrollView? Scroller;

    /// <summary>A label that can make the element as large as its text.</summary>
    public Label? Fitting;
}
