using System;
using SkiaSharp;

namespace Engine;

/// <summary>Where the curtain's pictures are put together: on the processor, which has no shaders to wait for.</summary>
internal sealed class CurtainSheet : IDisposable
{
    private readonly UiCanvas canvas = new();
    private SKSurface? surface;
    private (int Width, int Height) size;

    /// <summary>The answer holds until the next picture, and the caller disposes it.</summary>
    /// <param name="ui">What is in front of the curtain.</param>
    /// <param name="game">The game's own frame, while the curtain rises.</param>
    /// <param name="risen">How much of that is seen, 0 to 1.</param>
    public SKPixmap Draw(UiRecording ui, SKImage? game, float risen)
    {
        if (surface == null || size != ui.Size)
        {
            size = ui.Size;
            surface?.Dispose();
            surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        }
        ui.Draw(surface.Canvas, canvas);
        if (game != null)
        {
            using var paint = new SKPaint { Color = Color.White.ToSkia(risen) };
            surface.Canvas.DrawImage(game, new SKRect(0f, 0f, size.Width, size.Height), SKSamplingOptions.Default, paint);
        }
        return surface.PeekPixels();
    }

    public void Dispose() => surface?.Dispose();
}
