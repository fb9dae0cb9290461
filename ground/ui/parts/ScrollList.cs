using System.Numerics;
using Engine;

/// <summary>Makes a list that scrolls: add its rows to the content of the view, and they stand one below the other.</summary>
public static class ScrollList
{
    /// <summary>Spacing and margins are in the units of the design.</summary>
    public static ScrollView Create(Transform parent, float spacing = 8f, float side = 12f, float top = 4f, float bottom = 16f, string name = "List")
    {
        SceneObject view = SceneObject.Ui(name, parent).Filling();
        view.Add<Mask>();
        SceneObject rows = SceneObject.Ui("Rows", view.Transform);
        rows.Rect.AnchorMin = new Vector2(0f, 1f);
        rows.Rect.AnchorMax = Vector2.One;
        rows.Rect.Pivot = new Vector2(0.5f, 1f);
        rows.Rect.SizeDelta = Vector2.Zero;
        Column column = rows.Add<Column>();
        column.Spacing = Look.Px(spacing);
        column.PaddingTop = Look.Px(top);
        column.PaddingBottom = Look.Px(bottom);
        column.PaddingLeft = column.PaddingRight = Look.Px(side);
        column.StretchesAcross = true;
        column.FitsContent = true;
        ScrollView scroll = view.Add<ScrollView>();
        scroll.Content = rows.Rect;
        return scroll;
    }
}
