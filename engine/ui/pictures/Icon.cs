using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A vector drawing. A flat icon has the colour of the tint, a painted one has its own colours.</summary>
public sealed record Icon : Picture
{
    // An icon that grows is drawn in many sizes, so the oldest pictures are dropped.
    private const int KeptSizes = 24;

    private readonly SKPicture drawing;
    private readonly float grid;
    private readonly List<Cached> cache = [];

    internal Icon(string name, bool isFlat, float grid, SKPicture drawing)
    {
        Name = name;
        IsFlat = isFlat;
        this.grid = grid;
        this.drawing = drawing;
    }

    public string Name { get; }

    /// <summary>Flat icons take the colour of the tint, painted ones only its opacity.</summary>
    public bool IsFlat { get; }

    public override Vector2 Size => Vector2.One;

    public bool Equals(Icon? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => Name.GetHashCode(StringComparison.Ordinal);

    public override void Draw(UiCanvas canvas, Vector2 position, Vector2 size, Color tint)
    {
        int pixels = (int)MathF.Ceiling(MathF.Max(size.X, size.Y) * canvas.DrawnScale);
        if (pixels <= 0)
            return;
        SKPaint paint = canvas.TintPaint(tint, IsFlat);
        canvas.Skia.DrawImage(ImageOf(pixels), Skia.Rect(canvas.Snap(position), size), UiCanvas.Smooth, paint);
    }

    /// <summary>Draws the vectors instead of a cached picture.</summary>
    public void DrawInto(SKCanvas canvas, SKRect place)
    {
        int saved = canvas.Save();
        canvas.Translate(place.Left, place.Top);
        canvas.Scale(place.Width / grid, place.Height / grid);
        canvas.DrawPicture(drawing);
        canvas.RestoreToCount(saved);
    }

    /// <summary>The icon as pixels. A flat icon only has opacity; the paint gives it its colour.</summary>
    internal SKImage ImageOf(int pixels)
    {
        for (int i = 0; i < cache.Count; i++)
        {
            if (cache[i].Pixels == pixels)
                return cache[i].Image;
        }
        if (cache.Count == KeptSizes)
        {
            cache[0].Image.Dispose();
            cache.RemoveAt(0);
        }
        using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels, IsFlat ? SKColorType.Alpha8 : SKColorType.Rgba8888, SKAlphaType.Premul));
        DrawInto(surface.Canvas, new SKRect(0f, 0f, pixels, pixels));
        SKImage image = surface.Snapshot();
        cache.Add(new Cached(pixels, image));
        return image;
    }

    private readonly record struct Cached(int Pixels, SKImage Image);
}
