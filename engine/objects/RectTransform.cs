using System.Numerics;

namespace Engine;

/// <summary>The rectangle of a UI element. y is up; the position counts from the anchor in the parent to the own pivot.</summary>
public sealed class RectTransform : Transform
{
    private Vector2 anchorMin = new(0.5f);
    private Vector2 anchorMax = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100f);
    private Vector2 shift;
    private Vector2 size;
    private bool sizeDirty = true;

    internal RectTransform(SceneObject owner)
        : base(owner)
    {
    }

    /// <summary>What the living UI components of this object told, so that drawing and taps need no search.</summary>
    internal ElementParts Parts { get; } = new();

    /// <summary>Share of the parent's size, (0, 0) lower left, at which the lower left corner holds on.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    /// <summary>The point of the element that is placed, turned and scaled about, as a share of its size.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    public Vector2 AnchoredPosition
    {
        get
        {
            Layouts.Settle();
            return anchoredPosition;
        }
        set
        {
            if (anchoredPosition == value)
                return;
            anchoredPosition = value;
            MarkDirty();
        }
    }

    /// <summary>Moves the element for the eye on top of its place. Motions use it: no layout undoes it, and zero is home.</summary>
    public Vector2 Shift
    {
        get => shift;
        set
        {
            if (shift == value)
                return;
            shift = value;
            MarkDirty();
        }
    }

    /// <summary>Size beyond the distance of the anchors; the size itself where both anchors are one point.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(ref sizeDelta, value);
    }

    /// <summary>Width and height; right at any time, also before the first frame.</summary>
    public Vector2 Size
    {
        get
        {
            Layouts.Settle();
            if (sizeDirty)
            {
                size = ((anchorMax - anchorMin) * ParentSize) + sizeDelta;
                sizeDirty = false;
            }
            return size;
        }
        set => SizeDelta = value - ((anchorMax - anchorMin) * ParentSize);
    }

    public float Width
    {
        get => Size.X;
        set => Size = new Vector2(value, Size.Y);
    }

    public float Height
    {
        get => Size.Y;
        set => Size = new Vector2(Size.X, value);
    }

    /// <summary>The lower left corner in the element's own space, whose origin is the pivot.</summary>
    public Vector2 Min => -pivot * Size;

    public Vector2 Max => (Vector2.One - pivot) * Size;

    /// <summary>Its middle in the world, wherever the pivot is.</summary>
    public Vector3 Middle => ToWorld(new Vector3((Min + Max) / 2f, 0f));

    protected override Vector3 LocalOrigin
    {
        get
        {
            Layouts.Settle();
            return new Vector3(AnchorPoint + anchoredPosition + shift, base.LocalOrigin.Z);
        }
        set
        {
            base.LocalOrigin = new Vector3(0f, 0f, value.Z);
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint - shift;
        }
    }

    private Vector2 ParentSize => Parent is RectTransform p ? p.Size : Screen.UiSize;

    private Vector2 AnchorPoint
    {
        get
        {
            Vector2 parentMin = Parent is RectTransform p ? p.Min : default;
            return parentMin + ((anchorMin + ((anchorMax - anchorMin) * pivot)) * ParentSize);
        }
    }

    /// <summary>One point in the parent and a size: the usual way to place an element.</summary>
    public RectTransform Place(Vector2 anchor, Vector2 ownPivot, Vector2 position, Vector2 newSize)
    {
        anchorMin = anchorMax = anchor;
        pivot = ownPivot;
        anchoredPosition = position;
        sizeDelta = newSize;
        Changed();
        return this;
    }

    /// <summary>Fills the parent up to these margins.</summary>
    public RectTransform Fill(float left = 0f, float bottom = 0f, float right = 0f, float top = 0f)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        sizeDelta = new Vector2(-left - right, -bottom - top);
        anchoredPosition = new Vector2(left - ((left + right) * pivot.X), bottom - ((bottom + top) * pivot.Y));
        Changed();
        return this;
    }

    /// <summary>Moves the pivot and leaves the element where it is.</summary>
    public void MovePivot(Vector2 to)
    {
        if (pivot == to)
            return;
        Layouts.Settle();
        anchoredPosition += (to - pivot) * sizeDelta;
        Pivot = to;
    }

    /// <summary>Whether a point of the world's UI plane lies on the element.</summary>
    public bool Contains(Vector2 world)
    {
        Vector3 p = ToLocal(new Vector3(world, 0f));
        Vector2 min = Min;
        Vector2 max = Max;
        return p.X >= min.X && p.Y >= min.Y && p.X <= max.X && p.Y <= max.Y;
    }

    internal void Changed()
    {
        sizeDirty = true;
        MarkDirty();
        Layouts.SizeChanged(this);
    }

    /// <summary>Puts the element where its parent's layout wants it: a corner from the parent's upper left one, y down.</summary>
    internal void PlaceInLayout(Vector2 corner, Vector2 newSize)
    {
        var upperLeft = new Vector2(0f, 1f);
        Vector2 position = new Vector2(corner.X, -corner.Y) + ((pivot - upperLeft) * newSize);
        if (anchorMin == upperLeft && anchorMax == upperLeft && anchoredPosition == position && sizeDelta == newSize)
            return;
        bool resized = Size != newSize;
        anchorMin = anchorMax = upperLeft;
        anchoredPosition = position;
        sizeDelta = newSize;
        sizeDirty = true;
        MarkDirty();
        if (resized)
            Layouts.SizeChanged(this);
    }

    protected internal override void ChildrenChanged()
    {
        if (Parts.Layout != null)
            Layouts.Ask(Parts.Layout);
    }

    protected override void ParentMoved()
    {
        sizeDirty = true;
        base.ParentMoved();
        // Only an element held at two places grows with its parent.
        if (anchorMin != anchorMax)
            Layouts.OwnSizeChanged(this);
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Changed();
    }
}
