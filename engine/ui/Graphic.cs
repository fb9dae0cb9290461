using SkiaSharp;

namespace Engine;

/// <summary>A component that draws its UI element. Children are drawn over it.</summary>
public abstract class Graphic : Component
{
    private SKMatrix matrix;
    private int matrixVersion = -1;
    private int viewVersion = -1;

    /// <summary>Tint and opacity.</summary>
    public virtual Color Color { get; set; } = Color.White;

    /// <summary>Whether taps stop at this element even if it has no pointer handler.</summary>
    public bool CatchesTaps { get; set; }

    /// <summary>The next graphic on the same object, drawn over this one.</summary>
    internal Graphic? Next { get; private set; }

    /// <summary>Draws with the origin in the upper left corner of the rectangle, y down, in UI units.</summary>
    protected internal abstract void Draw(UiCanvas canvas);

    internal override void OnLive(bool live)
    {
        if (Transform is not RectTransform rect)
            return;
        if (live)
            Enter(rect.Parts);
        else
            Leave(rect.Parts);
    }

    /// <summary>The matrix from the coordinates in <see cref="Draw"/> to pixels, cached until the element or the window changes.</summary>
    internal ref readonly SKMatrix MatrixFor(UiCanvas canvas)
    {
        RectTransform rect = Rect;
        _ = rect.WorldMatrix;
        if (matrixVersion != rect.Version || viewVersion != canvas.ViewVersion)
        {
            matrix = canvas.MatrixOf(rect);
            matrixVersion = rect.Version;
            viewVersion = canvas.ViewVersion;
        }
        return ref matrix;
    }

    private void Enter(ElementParts parts)
    {
        Graphic? before = null;
        Graphic? at = parts.Graphic;
        while (at != null && at.Age < Age)
        {
            before = at;
            at = at.Next;
        }
        Next = at;
        if (before == null)
            parts.Graphic = this;
        else
            before.Next = this;
    }

    private void Leave(ElementParts parts)
    {
        if (parts.Graphic == this)
        {
            parts.Graphic = Next;
        }
        else
        {
            for (Graphic? g = parts.Graphic; g != null; g = g.Next)
            {
                if (g.Next == this)
                {
                    g.Next = Next;
                    break;
                }
            }
        }
        Next = null;
    }
}
