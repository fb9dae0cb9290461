using System;
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>Coral light in the corners of its element. It fades towards the middle, where nothing is drawn.</summary>
public sealed class EdgeLight : Graphic
{
    private const int Sides = 48;

    /// <summary>Rings of colour: 0 is the middle, 1 a corner. The last ring is a polygon, so it needs more than 1 to cover the corners.</summary>
    private static readonly (float Share, Color Color)[] rings =
    [
        (0.5f, Palette.Coral.Fade(0f)),
        (0.8f, Palette.Coral.Fade(0.3f)),
        (1.01f, Color.Hex(0xFF3A5E, 0.62f)),
    ];

    private readonly SKPaint paint = new();
    private SKVertices? light;
    private Vector2 size;

    protected override void Draw(UiCanvas canvas)
    {
        if (light == null || size != canvas.Size)
        {
            light?.Dispose();
            size = canvas.Size;
            light = Build(size);
        }
        paint.Color = SKColors.White.WithAlpha((byte)(Color.A * canvas.Opacity * 255f));
        canvas.Skia.DrawVertices(light, SKBlendMode.Modulate, paint);
    }

    protected override void OnDestroyed()
    {
        light?.Dispose();
        paint.Dispose();
    }

    private static SKVertices Build(Vector2 size)
    {
        // A strip for each gap between two rings, joined by triangles without an area.
        var places = new SKPoint[(rings.Length - 1) * (Sides + 1) * 2];
        var colors = new SKColor[places.Length];
        int count = 0;
        for (int ring = 1; ring < rings.Length; ring++)
        {
            for (int side = 0; side <= Sides; side++)
            {
                (float sin, float cos) = MathF.SinCos(side * MathF.Tau / Sides);
                for (int edge = ring - 1; edge <= ring; edge++)
                {
                    float away = rings[edge].Share * size.Length() / 2f;
                    places[count] = new SKPoint((size.X / 2f) + (away * cos), (size.Y / 2f) + (away * sin));
                    Color color = rings[edge].Color;
                    colors[count++] = new SKColor((byte)(color.R * 255f), (byte)(color.G * 255f), (byte)(color.B * 255f), (byte)(color.A * 255f));
                }
            }
        }
        return SKVertices.CreateCopy(SKVertexMode.TriangleStrip, places, colors);
    }
}
