using System;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>How the fill amount chooses the visible part of a picture.</summary>
public enum ImageFill
{
    /// <summary>The whole picture; the fill amount doesn't count.</summary>
    Whole,

    /// <summary>From the left.</summary>
    Horizontal,

    /// <summary>From the bottom.</summary>
    Vertical,

    /// <summary>As a slice of pie from the top.</summary>
    Pie,

    /// <summary>As a ring from the top, in the plain colour.</summary>
    Ring,
}

/// <summary>Shows a picture or a plain colour, whole or in part.</summary>
public class Image : Graphic
{
    private readonly SurfaceDrawing drawing = new();
    private UiMesh? mesh;
    private SKPath? slice;
    private (float Amount, Vector2 Size, bool Reversed) sliced;

    /// <summary>Null draws the rectangle in the plain colour.</summary>
    public Picture? Picture { get; set; }

    public ImageFill Fill { get; set; }

    /// <summary>0 to 1.</summary>
    public float FillAmount
    {
        get;
        set => field = Math.Clamp(value, 0f, 1f);
    } = 1f;

    /// <summary>Fills from the other side: from the right, from the top, or anticlockwise.</summary>
    public bool FillReversed { get; set; }

    /// <summary>Thickness of a ring in UI units.</summary>
    public float RingWidth { get; set; } = 8f;

    /// <summary>Fits the picture into the rectangle instead of stretching it. A <see cref="Surface"/> always fills the rectangle.</summary>
    public bool KeepAspect { get; set; } = true;

    protected internal override void Draw(UiCanvas canvas)
    {
        if (Color.A <= 0f)
            return;
        mesh ??= new UiMesh();
        mesh.Clear();
        if (BuildMesh(mesh))
        {
            mesh.Draw(canvas, Picture, Rect);
            return;
        }
        if (Fill != ImageFill.Whole && FillAmount <= 0f)
            return;
        if (Fill == ImageFill.Ring)
        {
            DrawRing(canvas);
            return;
        }
        if (Fill == ImageFill.Whole || FillAmount >= 1f)
        {
            DrawWhole(canvas);
            return;
        }
        int saved = canvas.Skia.Save();
        if (Fill == ImageFill.Pie)
            canvas.Skia.ClipPath(Slice(canvas.Size), SKClipOperation.Intersect, antialias: true);
        else
            canvas.Skia.ClipRect(FilledPart(canvas.Size), SKClipOperation.Intersect, antialias: true);
        DrawWhole(canvas);
        canvas.Skia.RestoreToCount(saved);
    }

    protected internal override void OnDestroyed()
    {
        drawing.Forget();
        mesh?.Forget();
        slice?.Dispose();
    }

    /// <summary>A derived class can draw its own triangles, textured with the picture: it fills the mesh and returns true.</summary>
    protected virtual bool BuildMesh(UiMesh mesh) => false;

    private void DrawWhole(UiCanvas canvas)
    {
        if (Picture is Surface surface)
        {
            drawing.Draw(canvas, surface, Vector2.Zero, canvas.Size, Color);
            return;
        }
        if (Picture == null)
        {
            canvas.Skia.DrawRect(0f, 0f, canvas.Size.X, canvas.Size.Y, canvas.TintPaint(Color, colored: true));
            return;
        }
        Vector2 size = canvas.Size;
        Vector2 natural = Picture.Size;
        if (KeepAspect && natural.X > 0f && natural.Y > 0f)
            size = natural * MathF.Min(size.X / natural.X, size.Y / natural.Y);
        Picture.Draw(canvas, (canvas.Size - size) / 2f, size, Color);
    }

    private void DrawRing(UiCanvas canvas)
    {
        SKPaint paint = canvas.TintPaint(Color, colored: true);
        paint.IsStroke = true;
        paint.StrokeWidth = RingWidth;
        paint.StrokeCap = FillAmount < 1f ? SKStrokeCap.Round : SKStrokeCap.Butt;
        float inset = RingWidth / 2f;
        var oval = new SKRect(inset, inset, canvas.Size.X - inset, canvas.Size.Y - inset);
        canvas.Skia.DrawArc(oval, -90f, FillAmount * (FillReversed ? -360f : 360f), false, paint);
        paint.IsStroke = false;
    }

    private SKRect FilledPart(Vector2 size)
    {
        if (Fill == ImageFill.Horizontal)
        {
            float width = size.X * FillAmount;
            return FillReversed ? new SKRect(size.X - width, 0f, size.X, size.Y) : new SKRect(0f, 0f, width, size.Y);
        }
        float height = size.Y * FillAmount;
        return FillReversed ? new SKRect(0f, 0f, size.X, height) : new SKRect(0f, size.Y - height, size.X, size.Y);
    }

    private SKPath Slice(Vector2 size)
    {
        if (slice != null && sliced == (FillAmount, size, FillReversed))
            return slice;
        slice?.Dispose();
        sliced = (FillAmount, size, FillReversed);
        // Large enough to reach beyond the corners.
        float radius = size.Length();
        var middle = new SKPoint(size.X / 2f, size.Y / 2f);
        using var builder = new SKPathBuilder();
        builder.MoveTo(middle);
        builder.ArcTo(
            new SKRect(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius),
            -90f, FillAmount * (FillReversed ? -360f : 360f), false);
        builder.Close();
        return slice = builder.Detach();
    }
}
