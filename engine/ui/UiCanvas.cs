using System;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The canvas on which a graphic draws. Its origin is the element's upper left corner, y is down, lengths are UI units.</summary>
public sealed class UiCanvas
{
    /// <summary>How pictures are scaled: without mipmaps, because cached pictures are rarely drawn at less than half their size.</summary>
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private const float ScaleSteps = 48f;

    private readonly SKPaint tintPaint = new() { IsAntialias = true };
    private float height;
    private Vector2 origin;
    private SKMatrix matrix = SKMatrix.Identity;

    public SKCanvas Skia { get; private set; } = null!;

    /// <summary>Width and height of the element being drawn.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Pixels of the window in one UI unit.</summary>
    public float PixelsPerUnit { get; private set; } = 1f;

    /// <summary>An element, still to be drawn, that hides everything drawn before it; null if there is none.</summary>
    internal RectTransform? Cover { get; set; }

    /// <summary>The opacity that comes from groups without <see cref="UiGroup.FadesAsOne"/>.</summary>
    public float Opacity { get; internal set; } = 1f;

    /// <summary>
    /// The pixels per UI unit for a cached picture. The number ignores small changes of the element's scale, so that the picture can be used again.
    /// </summary>
    public float DrawnScale => Growth is > 0.5f and < 1.3f
        ? PixelsPerUnit
        : PixelsPerUnit * MathF.Pow(2f, MathF.Ceiling(MathF.Log2(MathF.Max(Growth, 0.25f))));

    /// <summary>The element's scale, multiplied by the scales of its parents.</summary>
    private float Growth => IsPlain ? 1f : MathF.Sqrt(MathF.Abs((matrix.ScaleX * matrix.ScaleY) - (matrix.SkewX * matrix.SkewY))) / PixelsPerUnit;

    /// <summary>Grows when the window's size has changed, so that cached matrices are computed again.</summary>
    internal int ViewVersion { get; private set; }

    private bool IsPlain => matrix.SkewX == 0f && matrix.SkewY == 0f && matrix.ScaleX == PixelsPerUnit && matrix.ScaleY == PixelsPerUnit;

    /// <summary>Moves a position in the element to whole pixels, so that cached pictures stay sharp.</summary>
    public Vector2 Snap(Vector2 place)
    {
        if (!IsPlain)
            return place;
        float s = PixelsPerUnit;
        return new Vector2(
            (MathF.Round((place.X * s) + matrix.TransX) - matrix.TransX) / s,
            (MathF.Round((place.Y * s) + matrix.TransY) - matrix.TransY) / s);
    }

    /// <summary>
    /// Rounds the element's scale, so that a growing label doesn't need new letters in every frame. The given point stays in its place.
    /// </summary>
    internal void SteadyScale(Vector2 about)
    {
        float growth = Growth;
        float steady = MathF.Max(1f, MathF.Round(growth * ScaleSteps)) / ScaleSteps;
        if (growth > 0f && steady != growth)
            Skia.Scale(steady / growth, steady / growth, about.X, about.Y);
    }

    /// <summary>A paint with the colour of the tint, or only with its opacity. Each call changes and returns the same paint.</summary>
    public SKPaint TintPaint(Color tint, bool colored)
    {
        SKColor color = colored ? tint.ToSkia(Opacity) : SKColors.White.WithAlpha((byte)Math.Clamp((tint.A * Opacity * 255f) + 0.5f, 0f, 255f));
        if (tintPaint.Color != color)
            tintPaint.Color = color;
        return tintPaint;
    }

    /// <summary>Begins to draw on a canvas that counts in UI units from its upper left corner.</summary>
    internal void Begin(SKCanvas skia, float uiHeight)
    {
        Skia = skia;
        Opacity = 1f;
        SKMatrix total = skia.TotalMatrix;
        var offset = new Vector2(total.TransX, total.TransY);
        if (total.ScaleX == PixelsPerUnit && uiHeight == height && offset == origin && ViewVersion > 0)
            return;
        PixelsPerUnit = total.ScaleX;
        height = uiHeight;
        origin = offset;
        ViewVersion++;
    }

    internal void Enter(Graphic graphic)
    {
        Size = graphic.Rect.Size;
        matrix = graphic.MatrixFor(this);
        Skia.SetMatrix(in matrix);
    }

    internal void Enter(RectTransform rect)
    {
        Size = rect.Size;
        matrix = MatrixOf(rect);
        Skia.SetMatrix(in matrix);
    }

    /// <summary>The matrix from an element's canvas space to pixels.</summary>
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
