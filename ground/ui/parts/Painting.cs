using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>A picture in code: painted once for its size, then only shown.</summary>
public abstract class Painting : Graphic
{
    private SKPicture? picture;
    private Vector2 paintedSize;

    protected abstract void Paint(SKCanvas c, float width, float height);

    /// <summary>To be called when the picture must show something else. It is then painted anew.</summary>
    protected void Repaint() => paintedSize = default;

    protected sealed override void Draw(UiCanvas canvas)
    {
        if (picture == null || paintedSize != canvas.Size)
        {
            paintedSize = canvas.Size;
            using var recorder = new SKPictureRecorder();
            Paint(recorder.BeginRecording(new SKRect(0f, 0f, paintedSize.X, paintedSize.Y)), paintedSize.X, paintedSize.Y);
            picture?.Dispose();
            picture = recorder.EndRecording();
        }
        canvas.Skia.DrawPicture(picture);
    }

    protected override void OnDestroyed() => picture?.Dispose();
}
