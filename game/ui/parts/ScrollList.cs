/*
 * Builds a masked view that fills its parent, with one content object inside that the caller adds
 * rows or cells to. Create and Grid both start from MakeView and differ only in the layout they
 * put on the content. That layout fits the content to its children, which gives the view its
 * length to scroll. Measures are passed as drawn and go through Look.Px here, so callers must not
 * convert them first.
 */
using System.Numerics;
using Engine;

/// <summary>Makes a list that scrolls: add its rows to the content of the view, and they stand one below the other.</summary>
public static class ScrollList
{
    /// <summary>Spacing and margins as drawn.</summary>
    public static ScrollView Create(Transform parent, float spacing = 8f, float side = 12f, float top = 4f, float bottom = 16f, string name = "List")
    {
        ScrollView view = MakeView(parent, name, out SceneObject rows);
        Column column = rows.Add<Column>();
        column.Spacing = Look.Px(spacing);
        column.PaddingTop = Look.Px(top);
        column.PaddingBottom = Look.Px(bottom);
        column.PaddingLeft = column.PaddingRight = Look.Px(side);
        column.StretchesAcross = true;
        column.FitsContent = true;
        return view;
    }

    /// <summary>Cells of one size, as many in a line as given.</summary>
    public static ScrollView Grid(Transform parent, int columns, float cellHeight, float spacing = 10f, float side = 12f, string name = "Grid")
    {
        ScrollView view = MakeView(parent, name, out SceneObject cells);
        Grid grid = cells.Add<Grid>();
        grid.Columns = columns;
        grid.StretchesCells = true;
        // Only the height comes from the caller; the width of 100 is a start, as the cells are set
        // to stretch.
        grid.CellSize = Look.Px(100f, cellHeight);
        grid.Spacing = Look.Px(spacing, spacing);
        grid.PaddingTop = Look.Px(4f);
        grid.PaddingBottom = Look.Px(16f);
        grid.PaddingLeft = grid.PaddingRight = Look.Px(side);
        grid.FitsContent = true;
        return view;
    }

    private static ScrollView MakeView(Transform parent, string name, out SceneObject content)
    {
        SceneObject view = SceneObject.Ui(name, parent);
        view.Rect.Fill();
        view.Add<Mask>();
        content = SceneObject.Ui("Rows", view.Transform);
        // Anchored along the top edge with the pivot there too, so the content is as wide as the
        // view and grows downwards as rows are added, while its first row stays in place.
        content.Rect.AnchorMin = new Vector2(0f, 1f);
        content.Rect.AnchorMax = Vector2.One;
        content.Rect.Pivot = new Vector2(0.5f, 1f);
        content.Rect.SizeDelta = Vector2.Zero;
        ScrollView scroll = view.Add<ScrollView>();
        scroll.Content = content.Rect;
        return scroll;
    }
}
