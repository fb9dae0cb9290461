using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Turns a picture into pixels, for code that can't draw a <see cref="Picture"/> itself.</summary>
internal static class PictureRaster
{
    /// <summary>Draws a picture into a square image, with a white tint.</summary>
    public static SKImage Draw(Picture picture, int side)
    {
        using var surface = SKSurface.Create(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = new UiCanvas();
        canvas.Begin(surface.Canvas, side);
        picture.Draw(canvas, default, new Vector2(side), Color.White);
        return surface.Snapshot();
    }
}
