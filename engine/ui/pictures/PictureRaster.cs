using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Turns a picture into pixels, for what can't draw it itself.</summary>
internal static class PictureRaster
{
    /// <summary>A square image of a picture in white.</summary>
    public static SKImage Draw(Picture picture, int side)
    {
        using var surface = SKSurface.Create(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = new UiCanvas();
        canvas.Begin(surface.Canvas, side);
        picture.Draw(canvas, default, new Vector2(side), Color.White);
        return surface.Snapshot();
    }
}
