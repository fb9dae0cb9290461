using System;
using System.Numerics;
using System.Threading.Tasks;
using Engine;
using SkiaSharp;

/// <summary>A small picture of a car in one of its paints, drawn from the car's model: a new car needs no picture file.</summary>
public sealed record CarPicture(CarShape Shape, int Paint) : Picture
{
    private const int Width = 288;
    private const int Height = 200;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private Task<SKImage>? image;

    public override Vector2 Size => new(Width, Height);

    public bool Equals(CarPicture? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => HashCode.Combine(Shape.Name, Paint);

    /// <summary>Shows nothing for the few frames that it takes to draw.</summary>
    public override void Draw(UiCanvas canvas, Vector2 position, Vector2 size, Color tint)
    {
        image ??= Workers.Run(() => new CarPortrait(Width, Height).Draw(Shape, Shape.Paints[Paint]));
        // If the clock is stepped by hand, as in tests, wait for the picture here.
        if (image.IsCompletedSuccessfully || Clock.IsByHand)
            canvas.Skia.DrawImage(image.Result, SKRect.Create(position.X, position.Y, size.X, size.Y), smooth, canvas.TintPaint(tint, colored: false));
    }
}
