using SkiaSharp;

namespace Engine;

/// <summary>Shows the picture of a render target, into which a camera draws.</summary>
public sealed class RenderPicture : Graphic
{
    public RenderTarget? Target { get; set; }

    /// <summary>Corner radius in UI units.</summary>
    public float Corner { get; set; }

    protected internal override void Draw(UiCanvas canvas)
    {
        if (Target?.Image is not { } image)
            return;
        int saved = canvas.Skia.Save();
        var place = new SKRect(0f, 0f, canvas.Size.X, canvas.Size.Y);
        if (Corner > 0f)
        {
            using var rounded = new SKRoundRect(place, Corner);
            canvas.Skia.ClipRoundRect(rounded, SKClipOperation.Intersect, antialias: true);
        }
        canvas.Skia.DrawImage(image, place, UiCanvas.Smooth, canvas.TintPaint(Color, colored: false));
        canvas.Skia.RestoreToCount(saved);
    }
}
