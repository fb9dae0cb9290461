using System;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using Engine;
using SkiaSharp;

/// <summary>
/// A small picture of a car in one of its paints, drawn from its model by another thread when it is first needed:
/// a new car has one without anybody painting it.
/// </summary>
public sealed record CarPicture : Picture
{
    private const int Width = 288;
    private const int Height = 200;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly CarShape shape;
    private readonly int paint;
    private Task<byte[]>? drawing;
    private SKImage? image;

    public CarPicture(CarShape shape, int paint)
    {
        this.shape = shape;
        this.paint = paint;
        if (Renderer.IsDrawing)
            Begin();
    }

    public override Vector2 Size => new(Width, Height);

    public bool Equals(CarPicture? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => HashCode.Combine(shape.Name, paint);

    /// <summary>Shows nothing for the few frames that it takes to draw.</summary>
    public override void Draw(UiCanvas canvas, Vector2 position, Vector2 size, Color tint)
    {
        if (image == null)
        {
            // A scripted run has no real time in which a picture could come.
            if (!Clock.IsByHand && !Begin().IsCompletedSuccessfully)
                return;
            image = ImageOf(Begin().Result);
        }
        canvas.Skia.DrawImage(image, new SKRect(position.X, position.Y, position.X + size.X, position.Y + size.Y), smooth, canvas.TintPaint(tint, colored: false));
    }

    /// <summary>The pixels, red, green, blue and opacity, from the upper left.</summary>
    internal Task<byte[]> Begin() => drawing ??= Workers.Run(() => new CarPortrait(Width, Height).Draw(shape, shape.Paints[paint]));

    private static SKImage ImageOf(byte[] pixels)
    {
        GCHandle pinned = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var data = new SKPixmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), pinned.AddrOfPinnedObject());
            return SKImage.FromPixelCopy(data);
        }
        finally
        {
            pinned.Free();
        }
    }
}
