using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Caches the drawing of a surface until its size or look changes. A graphic may have several of these.</summary>
public sealed class SurfaceDrawing
{
    private SKPicture? picture;
    private Surface? surface;
    private Vector2 drawnSize;
    private Color shade;
    private float drawnSunk;

    public void Draw(UiCanvas canvas, Surface wanted, Vector2 position, Vector2 size, Color tint, float sunk = 0f)
    {
        Color opaque = tint with { A = 1f };
        if (picture == null || !ReferenceEquals(surface, wanted) || drawnSize != size || shade != opaque || drawnSunk != sunk)
        {
            Forget();
            picture = SurfacePainter.Record(wanted, size, sunk, opaque);
            surface = wanted;
            drawnSize = size;
            shade = opaque;
            drawnSunk = sunk;
        }
        // With a paint, Skia uses an extra layer, which takes time. Only a faded surface needs that.
        SKPaint? paint = tint.A * canvas.Opacity < 0.999f ? canvas.TintPaint(tint, colored: false) : null;
        canvas.Skia.DrawPicture(picture, position.X, position.Y, paint);
    }

    public void Forget()
    {
        picture?.Dispose();
        picture = null;
    }
}
