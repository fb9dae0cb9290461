using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>What a graphic draws on: a Skia canvas with its origin in the element's upper left corner, in UI units.</summary>
public sealed class UiCanvas
{
    private float height;
    private Vector2 origin;

    public SKCanvas Skia { get; private set; } = null!;

    /// <summary>Width and height of the element being drawn.</summary>
    public Vector2 Size { get; internal set; }

    /// <summary>Pixels of the window in one UI unit.</summary>
    public float PixelsPerUnit { get; private set; } = 1f;

    /// <summary>Opacity inherited from groups that don't fade as one picture.</summary>
    public float Opacity { get; internal set; } = 1f;

    /// <summary>Counts up when the window's size changed, so that kept matrices are worked out anew.</summary>
    internal int ViewVersion { get; private set; }

    internal void Begin(SKCanvas skia, float pixelsPerUnit, float uiHeight, Vector2 offset)
    {
        Skia = skia;
        Opacity = 1f;
        if (pixelsPerUnit == PixelsPerUnit && uiHeight == height && offset == origin)
            return;
        PixelsPerUnit = pixelsPerUnit;
        height = uiHeight;
        origin = offset;
        ViewVersion++;
    }

    /// <summary>From the canvas space of an element (upper left corner, y down) to pixels.</summary>
    internal SKMatrix MatrixOf(RectTransform rect)
    {
        Matrix4x4 m = rect.WorldMatrix;
        float left = rect.Min.X;
        float top = rect.Max.Y;
        float s = PixelsPerUnit;
        return new SKMatrix(
            m.M11 * s, -m.M21 * s, (((left * m.M11) + (top * m.M21) + m.M41) * s) + origin.X,
            -m.M12 * s, m.M22 * s, ((height - ((left * m.M12) + (top * m.M22) + m.M42)) * s) + origin.Y,
            0f, 0f, 1f);
    }
}
