namespace Engine;

/// <summary>Places its children; the size of a child that grows or shrinks moves the others in the same frame.</summary>
public abstract class LayoutBox : Component
{
    public float PaddingLeft { get; set; }

    public float PaddingRight { get; set; }

    public float PaddingTop { get; set; }

    public float PaddingBottom { get; set; }

    /// <summary>The same padding on all sides.</summary>
    public float Padding
    {
        set => PaddingLeft = PaddingRight = PaddingTop = PaddingBottom = value;
    }

    /// <summary>Makes the element as long as its content along the direction in which it grows.</summary>
    public bool FitsContent { get; set; }

    /// <summary>Lays out now instead of just before drawing.</summary>
    public void LayoutNow()
    {
    }

    internal override void OnLive(bool live) => Rect.Parts.Layout = live ? this : null;
}
