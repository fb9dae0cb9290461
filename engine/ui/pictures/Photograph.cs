using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture made of pixels, from a file.</summary>
public sealed record Photograph(SKImage Image) : Picture
{
    /// <summary>The largest allowed width and height in pixels, because a small file can unpack to a huge picture.</summary>
    private const int Longest = 4096;

    public override Vector2 Size => new(Image.Width, Image.Height);

    /// <summary>Returns null if the bytes are no picture, or one that is too large.</summary>
    public static Photograph? Read(byte[] bytes) =>
        SKImage.FromEncodedData(bytes) is { Width: <= Longest, Height: <= Longest } image ? new Photograph(image) : null;

    public override void Draw(UiCanvas canvas, Vector2 position, Vector2 size, Color tint) =>
        canvas.Skia.DrawImage(Image, SKRect.Create(position.X, position.Y, size.X, size.Y), UiCanvas.Smooth, canvas.TintPaint(tint, colored: true));
}
