using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Gives all children the same size and places them line by line, from the top.</summary>
public sealed class Grid : LayoutBox
{
    public Vector2 CellSize
    {
        get;
        set => Change(ref field, value);
    } = new(100f);

    public Vector2 Spacing
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Cells in a line; 0: as many as fit.</summary>
    public int Columns
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Makes the cells as wide as the line allows.</summary>
    public bool StretchesCells
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Where a line is placed if it is shorter than the grid.</summary>
    public Align Align
    {
        get;
        set => Change(ref field, value);
    } = Align.TopLeft;

    private protected override void Place(List<RectTransform> children)
    {
        float room = Rect.Size.X - PaddingLeft - PaddingRight;
        Vector2 cell = CellSize;
        int columns = Columns > 0 ? Columns : Math.Max(1, (int)((room + Spacing.X + 0.01f) / (cell.X + Spacing.X)));
        if (StretchesCells)
            cell.X = (room - (Spacing.X * (columns - 1))) / columns;
        int lines = (children.Count + columns - 1) / columns;
        if (FitsContent)
            Rect.Size = Rect.Size with { Y = PaddingTop + PaddingBottom + (lines * cell.Y) + (Spacing.Y * Math.Max(0, lines - 1)) };
        for (int i = 0; i < children.Count; i++)
        {
            int line = i / columns;
            int inLine = Math.Min(columns, children.Count - (line * columns));
            float width = (inLine * cell.X) + ((inLine - 1) * Spacing.X);
            float x = PaddingLeft + ((room - width) * ((int)Align % 3) / 2f) + (i % columns * (cell.X + Spacing.X));
            children[i].PlaceInLayout(new Vector2(x, PaddingTop + (line * (cell.Y + Spacing.Y))), cell);
        }
    }
}
