using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The drawing of one surface at one size, kept until something about it changes.</summary>
internal sealed class SurfaceDrawing
{
    private SKPicture? picture;
    private Surface? surface;
    private Vector2 size;
    private Color tint;
    private float sunk;

    public void Draw(UiCanvas canvas, Surface wanted, Color color, float pressed = 0f)
    {
        Color shade = color with { A = 1f };
        if (picture == null || !ReferenceEquals(surface, wanted) || size != canvas.Size || tint != shade || sunk != pressed)
        {
            Forget();
            picture = SurfacePainter.Record(wanted, canvas.Size, pressed, shade);
            surface = wanted;
            size = canvas.Size;
            tint = shade;
            sunk = pressed;
        }
        // Only a faded surface pays for a layer of its own.
        SKPaint? paint = color.A * canvas.Opacity < 0.999f ? canvas.TintPaint(color, colored: false) : null;
        canvas.Skia.DrawPicture(picture, paint);
    }

    public void Forget()
    {
        picture?.Dispose();
        picture = null;
    }
}
