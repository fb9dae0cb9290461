using System.Collections.Generic;

namespace Engine;

/// <summary>Places its children. If one of them changes its size, the others move in the same frame.</summary>
public abstract class LayoutBox : Component, ILaidOut
{
    private static readonly List<RectTransform> placed = [];

    public float PaddingLeft
    {
        get;
        set => Change(ref field, value);
    }

    public float PaddingRight
    {
        get;
        set => Change(ref field, value);
    }

    public float PaddingTop
    {
        get;
        set => Change(ref field, value);
    }

    public float PaddingBottom
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The same padding on all sides.</summary>
    public float Padding
    {
        set => PaddingLeft = PaddingRight = PaddingTop = PaddingBottom = value;
    }

    /// <summary>Makes the element as large as its content, in the direction in which the content grows.</summary>
    public bool FitsContent
    {
        get;
        set => Change(ref field, value);
    }

    bool ILaidOut.IsAsked { get; set; }

    int ILaidOut.Depth { get; set; }

    void ILaidOut.LayOut()
    {
        placed.Clear();
        for (int i = 0; i < Rect.ChildCount; i++)
        {
            if (Rect.GetChild(i) is RectTransform { Object: { Active: true, IsDestroyed: false } } child && child.Object.Get<LayoutItem>() is not { Ignored: true })
                placed.Add(child);
        }
        Place(placed);
    }

    internal override void OnLive(bool live)
    {
        Rect.Parts.Layout = live ? this : null;
        if (live)
            Layouts.Ask(this);
    }

    /// <summary>Sets the place of each child, counted from the upper left corner, y down.</summary>
    private protected abstract void Place(List<RectTransform> children);

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        if (Live)
            Layouts.Ask(this);
    }
}
