/*
 * Collects triangles in growing arrays and draws them as one batch of Skia vertices. An owner
 * calls Clear, adds corners and then triangles that name them by number from 0, and calls Draw.
 * Draw keeps the native vertices while a hash of the content stays the same, and the texture and
 * shader while the picture does. Forget releases all three.
 */
using System;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Triangles of a UI element in its own space (origin in the pivot, y up), with colours and texture coordinates.</summary>
public sealed class UiMesh
{
    private const int TextureSide = 256;

    private SKPoint[] positions = [];
    private SKPoint[] places = [];
    private SKColor[] colors = [];
    private ushort[] indices = [];
    private SKVertices? vertices;
    private SKImage? texture;
    private SKShader? shader;
    private Picture? shown;
    private int drawnHash;

    public int VertexCount { get; private set; }

    public int IndexCount { get; private set; }

    /// <summary>
    /// Keeps the arrays and the native vertices, so refilling with equal content needs no new copy.
    /// </summary>
    public void Clear() => VertexCount = IndexCount = 0;

    /// <summary>Adds a corner. Its texture coordinates run from (0, 0) at the lower left to (1, 1).</summary>
    public void AddVertex(Vector2 position, Color color, Vector2 place = default)
    {
        if (VertexCount == positions.Length)
        {
            positions = Longer(positions);
            places = Longer(places);
            colors = Longer(colors);
        }
        positions[VertexCount] = new SKPoint(position.X, position.Y);
        // Skia counts texels from the top, so y is turned round: (0, 0) becomes (0, 256) and (1,
        // 1) becomes (256, 0).
        places[VertexCount] = new SKPoint(place.X * TextureSide, (1f - place.Y) * TextureSide);
        colors[VertexCount++] = color.ToSkia();
    }

    public void AddTriangle(int a, int b, int c)
    {
        // Lengths are 0 or 48 times a power of two, thus multiples of 3, so growing once makes
        // room for a triangle.
        if (IndexCount + 3 > indices.Length)
            indices = Longer(indices);
        // A corner number above 65535 throws instead of wrapping to another corner.
        indices[IndexCount++] = checked((ushort)a);
        indices[IndexCount++] = checked((ushort)b);
        indices[IndexCount++] = checked((ushort)c);
    }

    internal void Draw(UiCanvas canvas, Picture? picture, RectTransform rect)
    {
        if (IndexCount == 0)
            return;
        Refresh();
        SKPaint paint = canvas.TintPaint(Color.White, colored: false);
        paint.Shader = ShaderOf(picture);
        int saved = canvas.Skia.Save();
        // The mesh begins at the pivot with y up, the canvas at the upper left corner with y down.
        canvas.Skia.Translate(-rect.Min.X, rect.Max.Y);
        canvas.Skia.Scale(1f, -1f);
        canvas.Skia.DrawVertices(vertices!, SKBlendMode.Modulate, paint);
        canvas.Skia.RestoreToCount(saved);
        // The canvas hands out the same paint each time; a shader left on it would colour the next
        // thing drawn.
        paint.Shader = null;
    }

    internal void Forget()
    {
        vertices?.Dispose();
        shader?.Dispose();
        texture?.Dispose();
        vertices = null;
        shader = null;
        texture = null;
        // Without this, ShaderOf would take the same picture as still prepared and return no
        // shader.
        shown = null;
    }

    private static T[] Longer<T>(T[] old)
    {
        var longer = new T[Math.Max(48, old.Length * 2)];
        old.CopyTo(longer, 0);
        return longer;
    }

    /// <summary>Copies the triangles to Skia, but only if they have changed.</summary>
    private void Refresh()
    {
        // Only the used part of each array counts, since the rest can hold leftovers from before
        // Clear.
        var hash = new HashCode();
        hash.AddBytes(System.Runtime.InteropServices.MemoryMarshal.AsBytes(positions.AsSpan(0, VertexCount)));
        hash.AddBytes(System.Runtime.InteropServices.MemoryMarshal.AsBytes(places.AsSpan(0, VertexCount)));
        hash.AddBytes(System.Runtime.InteropServices.MemoryMarshal.AsBytes(colors.AsSpan(0, VertexCount)));
        hash.AddBytes(System.Runtime.InteropServices.MemoryMarshal.AsBytes(indices.AsSpan(0, IndexCount)));
        int now = hash.ToHashCode();
        if (vertices != null && now == drawnHash)
            return;
        vertices?.Dispose();
        vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, positions[..VertexCount], places[..VertexCount], colors[..VertexCount], indices[..IndexCount]);
        drawnHash = now;
    }

    private SKShader? ShaderOf(Picture? picture)
    {
        // Goes by the object, so a picture is rasterized again only after another one was shown or
        // Forget was called.
        if (ReferenceEquals(picture, shown))
            return shader;
        shader?.Dispose();
        texture?.Dispose();
        shader = null;
        texture = null;
        shown = picture;
        if (picture == null)
            return null;
        texture = PictureRaster.Draw(picture, TextureSide);
        return shader = texture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, UiCanvas.Smooth);
    }
}
