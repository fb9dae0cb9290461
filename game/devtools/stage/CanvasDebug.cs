using Engine;

/// <summary>Takes the drags and the wheel of its element and does nothing with them. Its layout methods do nothing, either.</summary>
public sealed class CanvasDebug : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    public float minWidth;
    public float preferredWidth;
    public float flexibleWidth;
    public float minHeight;
    public float preferredHeight;
    public float flexibleHeight;
    public int layoutPriority;

    public void OnBeginDrag(PointerEvent e)
    {
    }

    public void OnDrag(PointerEvent e)
    {
    }

    public void OnEndDrag(PointerEvent e)
    {
    }

    public void OnScroll(PointerEvent e)
    {
    }

    public void Rebuild()
    {
    }

    public void LayoutComplete()
    {
    }

    public void GraphicUpdateComplete()
    {
    }

    public void CalculateLayoutInputHorizontal()
    {
    }

    public void CalculateLayoutInputVertical()
    {
    }

    public void SetLayoutHorizontal()
    {
    }

    public void SetLayoutVertical()
    {
    }
}
