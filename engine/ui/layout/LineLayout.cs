/*
 * Computes rows and columns with the same code, swapping x and y by the IsRow that Row and Column
 * supply. LayoutBox collects the children that take part and calls Place, which adds up their
 * lengths and finds the free space. PlaceAll then walks along the line and gives each child its
 * place and size.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Places children one after another along a line.</summary>
public abstract class LineLayout : LayoutBox
{
    public float Spacing
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Where the children are placed if there is free space.</summary>
    public Align Align
    {
        get;
        set => Change(ref field, value);
    } = Align.TopLeft;

    /// <summary>Makes every child as wide as the column, or as high as the row.</summary>
    public bool StretchesAcross
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>True for a row, whose line runs along x.</summary>
    private protected abstract bool IsRow { get; }

    private protected override void Place(List<RectTransform> children)
    {
        bool row = IsRow;
        Vector2 size = Rect.Size;
        float before = row ? PaddingLeft : PaddingTop;
        float after = row ? PaddingRight : PaddingBottom;
        float content = Spacing * Math.Max(0, children.Count - 1);
        float flex = 0f;
        for (int i = 0; i < children.Count; i++)
        {
            content += Along(children[i].Size, row);
            flex += FlexOf(children[i]);
        }
        float own = Along(size, row);
        // The box takes the length of its content, so no free space remains and flex adds nothing.
        if (FitsContent)
        {
            own = before + content + after;
            Rect.Size = row ? new Vector2(own, size.Y) : new Vector2(size.X, own);
            size = Rect.Size;
        }
        // Negative if the content is too long: flexible children then shrink, at most to 0, and
        // without any the line starts at the padding and runs over the end.
        float left = own - before - after - content;
        float at = before + (flex > 0f ? 0f : MathF.Max(0f, left) * Share(row ? (int)Align % 3 : (int)Align / 3));
        // In a row 300 wide with paddings and spacing of 10, children of 100 and 50 leave 300 - 20
        // - 160 = 120. If only the second has flex, it becomes 170 long and ends at 290.
        PlaceAll(children, size, at, flex > 0f ? left / flex : 0f);
    }

    private void PlaceAll(List<RectTransform> children, Vector2 size, float at, float perFlex)
    {
        bool row = IsRow;
        float start = row ? PaddingTop : PaddingLeft;
        float room = Along(size, !row) - start - (row ? PaddingBottom : PaddingRight);
        for (int i = 0; i < children.Count; i++)
        {
            RectTransform child = children[i];
            float length = MathF.Max(0f, Along(child.Size, row) + (FlexOf(child) * perFlex));
            float width = StretchesAcross ? room : Along(child.Size, !row);
            float across = start + ((room - width) * Share(row ? (int)Align / 3 : (int)Align % 3));
            child.PlaceInLayout(row ? new Vector2(at, across) : new Vector2(across, at), row ? new Vector2(length, width) : new Vector2(width, length));
            at += length + Spacing;
        }
    }

    private static float Along(Vector2 size, bool row) => row ? size.X : size.Y;

    /// <summary>
    /// Side 0, 1 or 2 puts none, half or all of the free space before the child. Align % 3 is the
    /// side in x, Align / 3 in y.
    /// </summary>
    private static float Share(int side) => side / 2f;

    private static float FlexOf(RectTransform child) => child.Object.Get<LayoutItem>()?.Flex ?? 0f;
}

/// <summary>Places children from top to bottom.</summary>
public sealed class Column : LineLayout
{
    private protected override bool IsRow => false;
}

/// <summary>Places children from left to right.</summary>
public sealed class Row : LineLayout
{
    private protected override bool IsRow => true;
}
