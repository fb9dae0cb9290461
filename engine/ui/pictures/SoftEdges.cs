using System;
using System.Collections.Generic;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shadows and glows: blurred once for each kind of corner, then stretched to any size. Their middle is left out, since
/// the face lies over it: it would be the larger part of the pixels.
/// </summary>
internal static class SoftEdges
{
    // A blur has no hard end; beyond this share of its width nobody sees it.
    private const float Reach = 1.35f;

    private static readonly Dictionary<(int Corner, int Blur, SKColor Color), Edge> made = [];

    public static void Draw(SKCanvas canvas, SKRect rect, float corner, Color color, float blur)
    {
        corner = MathF.Min(corner, MathF.Min(rect.Width, rect.Height) / 2f);
        Edge edge = Of((int)MathF.Round(corner), (int)MathF.Round(blur), color.ToSkia());
        if (rect.Width + (edge.Outside * 2) < edge.Image.Width || rect.Height + (edge.Outside * 2) < edge.Image.Height)
        {
            // Round or tiny: there is no middle to leave out.
            using SKMaskFilter? filter = Blur(blur);
            using var paint = new SKPaint { IsAntialias = true, Color = color.ToSkia(), MaskFilter = filter };
            canvas.DrawRoundRect(rect, corner, corner, paint);
            return;
        }
        rect.Inflate(edge.Outside, edge.Outside);
        canvas.DrawImageLattice(edge.Image, edge.Lattice, rect, SKFilterMode.Linear, null);
    }

    /// <summary>A blur of n pixels as designers give it has a deviation of half of that.</summary>
    private static SKMaskFilter? Blur(float width) => width > 0f ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width * 0.5f) : null;

    private static Edge Of(int corner, int blur, SKColor color)
    {
        if (!made.TryGetValue((corner, blur, color), out Edge? edge))
            made[(corner, blur, color)] = edge = Make(corner, blur, color);
        return edge;
    }

    private static Edge Make(int corner, int blur, SKColor color)
    {
        int outside = (int)MathF.Ceiling(blur * Reach);
        int inside = Math.Max(corner, 1) + outside;
        // One row and one column of pixels in the middle stretch.
        int side = (2 * (outside + inside)) + 1;
        using var surface = SKSurface.Create(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using SKMaskFilter? filter = Blur(blur);
        using var paint = new SKPaint { IsAntialias = true, Color = color, MaskFilter = filter };
        surface.Canvas.DrawRoundRect(outside, outside, side - (2 * outside), side - (2 * outside), corner, corner, paint);
        int cut = outside + inside;
        var lattice = new SKLattice
        {
            XDivs = [cut, cut + 1],
            YDivs = [cut, cut + 1],
            RectTypes =
            [
                SKLatticeRectType.Default, SKLatticeRectType.Default, SKLatticeRectType.Default,
                SKLatticeRectType.Default, SKLatticeRectType.Transparent, SKLatticeRectType.Default,
                SKLatticeRectType.Default, SKLatticeRectType.Default, SKLatticeRectType.Default,
            ],
            Colors = new SKColor[9],
        };
        return new Edge(surface.Snapshot(), outside, lattice);
    }

    private sealed record Edge(SKImage Image, int Outside, SKLattice Lattice);
}
