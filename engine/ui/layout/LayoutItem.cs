namespace Engine;

/// <summary>Wishes of a child to the layout it stands in.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>Its share of the room that is left; 0 keeps its own size.</summary>
    public float Flex
    {
        get;
        set
        {
            field = value;
            AskParent();
        }
    }

    /// <summary>Stands where it was put; the layout passes over it.</summary>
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
