/*
 * Converts colours, gradients and rectangles; both colour conversions end in Byte, which Gradient
 * reaches through the array version, so they round and clamp alike.
 */
using System;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Turns the engine's values into Skia's.</summary>
internal static class Skia
{
    public static SKColor ToSkia(this Color c, float opacity = 1f) =>
        new(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A * opacity));

    public static SKColor[] ToSkia(this Color[] colors)
    {
        var result = new SKColor[colors.Length];
        for (int i = 0; i < colors.Length; i++)
            result[i] = colors[i].ToSkia();
        return result;
    }

    /// <summary>A gradient from top to bottom.</summary>
    public static SKShader Gradient(Color[] colors, float[] stops, float top, float bottom) =>
        SKShader.CreateLinearGradient(new SKPoint(0f, top), new SKPoint(0f, bottom), colors.ToSkia(), stops.Length == colors.Length ? stops : null, SKShaderTileMode.Clamp);

    public static SKRect Rect(Vector2 position, Vector2 size) => new(position.X, position.Y, position.X + size.X, position.Y + size.Y);

    /// <summary>
    /// Rounds to the nearest step and limits the result, so that parts outside 0 to 1 don't wrap
    /// round: 0.5 gives 128, while 1.2 gives 306 and is cut to 255.
    /// </summary>
    private static byte Byte(float part) => (byte)Math.Clamp((int)((part * 255f) + 0.5f), 0, 255);
}
