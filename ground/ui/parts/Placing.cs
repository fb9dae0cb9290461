using System.Numerics;
using Engine;

/// <summary>The usual ways to put an element into its parent. Lengths are in the units of the design.</summary>
public static class Placing
{
    /// <summary>Places an element by its distance from the parent's upper left corner; y counts downwards.</summary>
    public static T At<T>(this T part, float x, float y, float width, float height)
        where T : Component
    {
        part.Rect.Place(new Vector2(0f, 1f), new Vector2(0f, 1f), Look.Px(x, -y), Look.Px(width, height));
        return part;
    }

    /// <summary>Held at one of nine points of the parent. Distances count inwards from an edge, but to the right and up from the middle.</summary>
    public static T Held<T>(this T part, Align where, float inX, float inY, float width, float height)
        where T : Component
    {
        var anchor = new Vector2((int)where % 3 / 2f, 1f - ((int)where / 3 / 2f));
        Vector2 inwards = Look.Px(anchor.X > 0.5f ? -inX : inX, anchor.Y > 0.5f ? -inY : inY);
        part.Rect.Place(anchor, anchor, inwards, Look.Px(width, height));
        return part;
    }

    /// <summary>A strip from side to side, held at the upper edge.</summary>
    public static T Strip<T>(this T part, float top, float height, float left = 0f, float right = 0f)
        where T : Component
    {
        RectTransform rect = part.Rect;
        rect.Pivot = new Vector2(0.5f, 1f);
        rect.AnchorMin = new Vector2(0f, 1f);
        rect.AnchorMax = Vector2.One;
        rect.SizeDelta = Look.Px(-left - right, height);
        rect.AnchoredPosition = Look.Px((left - right) / 2f, -top);
        return part;
    }

    /// <summary>A strip from side to side, held at the lower edge.</summary>
    public static T LowerStrip<T>(this T part, float bottom, float height, float left = 0f, float right = 0f)
        where T : Component
    {
        RectTransform rect = part.Rect;
        rect.Pivot = new Vector2(0.5f, 0f);
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = new Vector2(1f, 0f);
        rect.SizeDelta = Look.Px(-left - right, height);
        rect.AnchoredPosition = Look.Px((left - right) / 2f, bottom);
        return part;
    }

    /// <summary>Fills the parent except for these margins.</summary>
    public static T Filling<T>(this T part, float left = 0f, float top = 0f, float right = 0f, float bottom = 0f)
        where T : Component
    {
        part.Object.Filling(left, top, right, bottom);
        return part;
    }

    /// <summary>Makes a holder of other elements fill its parent except for these margins.</summary>
    public static SceneObject Filling(this SceneObject holder, float left = 0f, float top = 0f, float right = 0f, float bottom = 0f)
    {
        holder.Rect.Fill(Look.Px(left), Look.Px(bottom), Look.Px(right), Look.Px(top));
        return holder;
    }

    /// <summary>Like <see cref="At"/>, but the element keeps its size.</summary>
    public static T Put<T>(this T part, float x, float y)
        where T : Component
    {
        part.Rect.Place(new Vector2(0f, 1f), new Vector2(0f, 1f), Look.Px(x, -y), part.Rect.Size);
        return part;
    }

    /// <summary>Sets only the size, for children of a layout.</summary>
    public static T Sized<T>(this T part, float width, float height)
        where T : Component
    {
        part.Rect.Size = Look.Px(width, height);
        return part;
    }
}
