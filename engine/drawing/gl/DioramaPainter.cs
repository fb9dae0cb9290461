/*
 * Poses a diorama at a given time, draws its camera's view into a buffer that is kept from shot to
 * shot, and reads the pixels back as an image.
 */
using System;
using SkiaSharp;

namespace Engine;

/// <summary>Draws a diorama into plain pixels, which any thread can use.</summary>
internal sealed class DioramaPainter(Graphics graphics, CameraPainter cameras) : IDisposable
{
    private PictureBuffer? picture;

    /// <summary>The caller disposes the answer.</summary>
    public SKImage Shoot(Diorama diorama, float seconds, (int Width, int Height) size)
    {
        (int width, int height) = size;
        diorama.Camera.Target!.Resize(width, height);
        diorama.Pose(seconds);
        // Without a buffer the left side compares null with a number, which counts as different,
        // so the right side never meets null.
        if (picture?.Width != width || picture.Height != height)
        {
            picture?.Dispose();
            picture = new PictureBuffer(graphics, width, height);
        }
        cameras.Begin();
        cameras.Draw(diorama.Camera, picture, (0, height), first: true);
        picture.Resolve();
        return picture.Read();
    }

    public void Dispose() => picture?.Dispose();
}
