/*
 * Draws an element's own graphics, then calls itself for the children, so that later siblings land
 * on top. Draw handles group opacity and the cover, Clip limits the children to a mask, and
 * DrawChildren leaves out those that Seen and IsIn find out of view. Entering the canvas sets the
 * whole matrix, so nothing relies on what an earlier element left. Draw hands back clip and
 * opacity as it found them.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Walks a tree of elements and draws it, parents first.</summary>
internal static class UiPainter
{
    private static readonly SKPaint fadePaint = new();
    private static readonly SKRoundRect clip = new();

    public static void Draw(RectTransform element, UiCanvas canvas)
    {
        ElementParts parts = element.Parts;
        if (canvas.Cover == element)
            canvas.Cover = null;
        int saved = -1;
        float opacity = canvas.Opacity;
        if (parts.Group is { Opacity: < 1f } group)
        {
            // canvas.Cover is opaque, so it can't be inside this partly transparent group. It is drawn later and hides the whole group.
            if (group.Opacity <= UiGroup.Unseen || canvas.Cover != null)
                return;
            if (group.FadesAsOne)
            {
                // Only this group's share goes into the layer; the opacity of outer groups stays
                // in canvas.Opacity and reaches the graphics inside.
                fadePaint.Color = SKColors.White.WithAlpha((byte)(group.Opacity * 255f));
                saved = canvas.Skia.Save();
                SKRect place = LayerBounds.Of(element, canvas);
                // The bounds are already in pixels, so no matrix may scale or move them again.
                canvas.Skia.SetMatrix(SKMatrix.Identity);
                canvas.Skia.SaveLayer(place, fadePaint);
            }
            else
            {
                canvas.Opacity *= group.Opacity;
            }
        }
        // While a cover is still ahead, graphics are skipped but children are visited, because it
        // may be among them.
        for (Graphic? graphic = canvas.Cover == null ? parts.Graphic : null; graphic != null; graphic = graphic.Next)
        {
            canvas.Enter(graphic);
            graphic.Draw(canvas);
        }
        int count = element.ChildCount;
        if (count > 0)
        {
            // Comes after the element's own graphics, which its mask therefore doesn't clip.
            if (parts.Mask != null)
            {
                int unmasked = canvas.Skia.Save();
                // The earliest count wins: restoring to it undoes the mask's save and the group's
                // layer together.
                saved = saved < 0 ? unmasked : saved;
                Clip(element, parts.Mask, canvas);
            }
            DrawChildren(element, count, canvas);
        }
        if (saved >= 0)
            canvas.Skia.RestoreToCount(saved);
        canvas.Opacity = opacity;
    }

    private static void DrawChildren(RectTransform element, int count, UiCanvas canvas)
    {
        bool culls = element.Parts.CullsChildren;
        SKRect seen = culls ? Seen(element, canvas) : default;
        for (int i = 0; i < count; i++)
        {
            if (element.GetChild(i) is not RectTransform { Object: { ActiveInTree: true, IsDestroyed: false } } child)
                continue;
            if (!culls || IsIn(child, element, seen))
                Draw(child, canvas);
        }
    }

    private static void Clip(RectTransform element, Mask mask, UiCanvas canvas)
    {
        canvas.Enter(element);
        var rect = new SKRect(0f, 0f, canvas.Size.X, canvas.Size.Y);
        if (mask.Corner <= 0f)
        {
            canvas.Skia.ClipRect(rect, SKClipOperation.Intersect, antialias: false);
            return;
        }
        clip.SetRect(rect, mask.Corner, mask.Corner);
        canvas.Skia.ClipRoundRect(clip, SKClipOperation.Intersect, antialias: true);
    }

    /// <summary>The part of an element that the current clip lets through, in the element's own coordinates.</summary>
    private static SKRect Seen(RectTransform element, UiCanvas canvas)
    {
        canvas.Enter(element);
        canvas.Skia.GetLocalClipBounds(out SKRect seen);
        return seen;
    }

    private static bool IsIn(RectTransform child, RectTransform parent, SKRect seen)
    {
        // The sums below leave out the scale, so a scaled child counts as in view.
        if (child.LocalScale != System.Numerics.Vector3.One)
            return true;
        System.Numerics.Vector3 origin = child.LocalPosition;
        float left = origin.X + child.Min.X - parent.Min.X;
        // Local y runs up from the pivot, but seen runs down from the parent's top edge:
        // parent.Max.Y 200, origin.Y -50 and child.Max.Y 20 give 230.
        float top = parent.Max.Y - origin.Y - child.Max.Y;
        seen.Inflate(LayerBounds.Overhang, LayerBounds.Overhang);
        return left < seen.Right && left + child.Size.X > seen.Left && top < seen.Bottom && top + child.Size.Y > seen.Top;
    }
}
