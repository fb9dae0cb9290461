using SkiaSharp;

namespace Engine;

/// <summary>Computes where an element and its children can draw, so that fading a small element needs only a small layer.</summary>
internal static class LayerBounds
{
    /// <summary>How far shadows, badges and outlines can reach beyond their elements, in UI units.</summary>
    public const float Overhang = 64f;

    public static SKRect Of(RectTransform element, UiCanvas canvas)
    {
        SKRect all = SKRect.Empty;
        Add(element, canvas, ref all);
        if (!all.IsEmpty)
            all.Inflate(Overhang * canvas.PixelsPerUnit, Overhang * canvas.PixelsPerUnit);
        return all;
    }

    private static void Add(RectTransform element, UiCanvas canvas, ref SKRect all)
    {
        if (element.Parts.Graphic is { } graphic)
        {
            SKMatrix matrix = graphic.MatrixFor(canvas);
            SKRect place = matrix.MapRect(new SKRect(0f, 0f, element.Size.X, element.Size.Y));
            if (all.IsEmpty)
                all = place;
            else
                all.Union(place);
        }
        for (int i = 0; i < element.ChildCount; i++)
        {
            if (element.GetChild(i) is RectTransform { Object: { ActiveInTree: true, IsDestroyed: false } } child)
                Add(child, canvas, ref all);
        }
    }
}
