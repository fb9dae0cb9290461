using System;
using System.Collections.Generic;
using SkiaSharp;

namespace Engine;

/// <summary>Draws shadows and glows. Each kind of edge is blurred once, then stretched to any size.</summary>
internal static class SoftEdges
{
    // A blur has no exact end. Beyond its width times this factor it can't be seen.
    private const float Reach = 1.35f;

    private static readonly Dictionary<Shape, Edge> made = [];

    public static void Draw(SKCanvas canvas, SKRect rect, float corner, Color color, float blur)
    {
        corner = MathF.Min(corner, MathF.Min(rect.Width, rect.Height) / 2f);
        var shape = new Shape((int)MathF.Round(corner), (int)MathF.Round(blur), color.ToSkia(), 0, 0);
        // A round or tiny face has no middle that could be stretched, so its edge is made for exactly its size.
        int full = (2 * shape.Inside) + 1;
        shape = shape with
        {
            Width = rect.Width < full ? (int)MathF.Ceiling(rect.Width) : 0,
            Height = rect.Height < full ? (int)MathF.Ceiling(rect.Height) : 0,
        };
        if (!made.TryGetValue(shape, out Edge? edge))
            made[shape] = edge = Make(shape);
        rect.Inflate(shape.Outside, shape.Outside);
        canvas.DrawImageLattice(edge.Image, edge.Lattice, rect, SKFilterMode.Linear, null);
    }

    private static Edge Make(Shape shape)
    {
        int outside = shape.Outside;
        // The row and the column of pixels in the middle are the ones that are stretched.
        int width = shape.Width > 0 ? shape.Width : (2 * shape.Inside) + 1;
        int height = shape.Height > 0 ? shape.Height : (2 * shape.Inside) + 1;
        using var surface = SKSurface.Create(new SKImageInfo(width + (2 * outside), height + (2 * outside), SKColorType.Rgba8888, SKAlphaType.Premul));
        // Design tools give a blur by its width in pixels. Skia wants the standard deviation, which is half of it.
        using SKMaskFilter? filter = shape.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shape.Blur * 0.5f) : null;
        using var paint = new SKPaint { IsAntialias = true, Color = shape.Color, MaskFilter = filter };
        surface.Canvas.DrawRoundRect(outside, outside, width, height, shape.Corner, shape.Corner, paint);
        int column = outside + (width / 2);
        int row = outside + (height / 2);
        // The middle isn't drawn, because it lies behind the face.
        bool hasMiddle = shape is { Width: 0, Height: 0 };
        var lattice = new SKLattice
        {
            XDivs = [column, column + 1],
            YDivs = [row, row + 1],
            RectTypes =
            [
                SKLatticeRectType.Default, SKLatticeRectType.Default, SKLatticeRectType.Default,
                SKLatticeRectType.Default, hasMiddle ? SKLatticeRectType.Transparent : SKLatticeRectType.Default, SKLatticeRectType.Default,
                SKLatticeRectType.Default, SKLatticeRectType.Default, SKLatticeRectType.Default,
            ],
            Colors = new SKColor[9],
        };
        return new Edge(surface.Snapshot(), lattice);
    }

    /// <summary>The key by which edges share a picture. A width or height of 0 means that it is stretched.</summary>
    private readonly record struct Shape(int Corner, int Blur, SKColor Color, int Width, int Height)
    {
        /// <summary>How far the blur reaches beyond the face.</summary>
        public int Outside => (int)MathF.Ceiling(Blur * Reach);

        /// <summary>The distance from the edge of the face to the part that can be stretched: corner and blur together.</summary>
        public int Inside => Math.Max(Corner, 1) + Outside;
    }

    private sealed record Edge(SKImage Image, SKLattice Lattice);
}
