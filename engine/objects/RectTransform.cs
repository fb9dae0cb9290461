using System.Numerics;

namespace Engine;

/// <summary>The rectangle of a UI element. y is up. <see cref="AnchoredPosition"/> is the pivot's offset from the anchor in the parent.</summary>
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

    /// <summary>The active UI components of this object, so that drawing and taps needn't search for them.</summary>
    internal ElementParts Parts { get; } = new();

    /// <summary>Where in the parent the element's lower left corner is attached: (0, 0) is lower left, (1, 1) upper right.</summary>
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

    /// <summary>The point around which the element turns and scales: (0, 0) is lower left, (1, 1) upper right.</summary>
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

    /// <summary>Moves the element away from its normal place, for animations. Layouts don't change this value.</summary>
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

    /// <summary>The size less the distance between the anchors. If both anchors are the same point, this is the size.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(ref sizeDelta, value);
    }

    /// <summary>Width and height. While a scene or template is being built, layouts wait, so the size may still be wrong.</summary>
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

    /// <summary>The middle of the element in the world. It doesn't depend on the pivot.</summary>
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

    /// <summary>Places an element at one point of its parent, with a size of its own. This is the usual way.</summary>
    public RectTransform Place(Vector2 anchor, Vector2 ownPivot, Vector2 position, Vector2 newSize)
    {
        anchorMin = anchorMax = anchor;
        pivot = ownPivot;
        anchoredPosition = position;
        sizeDelta = newSize;
        Changed();
        return this;
    }

    /// <summary>Makes the element as large as its parent, less these margins.</summary>
    public RectTransform Fill(float left = 0f, float bottom = 0f, float right = 0f, float top = 0f)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        sizeDelta = new Vector2(-left - right, -bottom - top);
        anchoredPosition = new Vector2(left - ((left + right) * pivot.X), bottom - ((bottom + top) * pivot.Y));
        Changed();
        return this;
    }

    /// <summary>Changes the pivot. The element stays where it is, unless it is turned or scaled.</summary>
    public void MovePivot(Vector2 to)
    {
        if (pivot == to)
            return;
        Layouts.Settle();
        anchoredPosition += (to - pivot) * sizeDelta;
        Pivot = to;
    }

    /// <summary>Whether a point lies on the element. The point is in UI units from the game's lower left corner.</summary>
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

    /// <summary>Used by layouts. <c>corner</c> leads from the parent's upper left corner to the element's upper left corner, y down.</summary>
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
        // An element's size follows its parent's only if its two anchors differ.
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
