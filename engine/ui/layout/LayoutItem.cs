namespace Engine;

/// <summary>Settings of a child for the layout of its parent.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>The child's share of the free space in a row or column: 2 gets twice as much as 1. With 0 it keeps its own size.</summary>
    public float Flex
    {
        get;
        set
        {
            field = value;
            AskParent();
        }
    }

    /// <summary>Whether the layout leaves the child where it is.</summary>
    public bool Ignored
    {
        get;
        set
        {
            field = value;
            AskParent();
        }
    }

    private void AskParent()
    {
        if (Rect.Parent is RectTransform { Parts.Layout: { } outer })
            Layouts.Ask(outer);
    }
}
