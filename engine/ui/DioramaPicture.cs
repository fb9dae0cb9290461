using System;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Shows a diorama. While the <see cref="Curtain"/> is still getting that ready there is a backdrop, out of which it appears.</summary>
public sealed class DioramaPicture : LiveGraphic
{
    private const double AppearSeconds = 0.25;

    private readonly double madeAt = Clock.RealtimeSinceStartup;
    private SKImage? latest;
    private SKImage? backdrop;
    private double firstAt;

    public Diorama Diorama { get; set; } = null!;

    /// <summary>Colours from top to bottom.</summary>
    public Color[] Backdrop { get; set; } = [Color.Clear, Color.Clear];

    /// <summary>The curtain's film has its diorama, and the game must keep its hands off.</summary>
    internal bool IsFilmed { get; set; }

    /// <summary>Takes the next picture over, on any thread.</summary>
    internal void Take(SKImage next)
    {
        lock (Gate)
        {
            if (IsFreed)
            {
                next.Dispose();
                return;
            }
            if (latest == null)
                firstAt = Clock.RealtimeSinceStartup;
            latest?.Dispose();
            latest = next;
        }
    }

    /// <summary>Without the curtain the game's own frames draw the diorama.</summary>
    internal void Shoot(DioramaPainter painter)
    {
        if (latest == null)
            Diorama.Build();
        Vector2 pixels = Vector2.Max(Vector2.Round(Rect.Size * Screen.PixelsPerUnit), Vector2.One);
        Take(painter.Shoot(Diorama, (float)(Clock.RealtimeSinceStartup - madeAt), ((int)pixels.X, (int)pixels.Y)));
    }

    internal override void OnLive(bool live)
    {
        base.OnLive(live);
        if (live)
            DrawList.World.Dioramas.Add(this);
        else
            DrawList.World.Dioramas.Remove(this);
    }

    protected override void Draw(UiCanvas canvas, double now)
    {
        // Pixel for pixel: the processor takes ten times as long for anything else.
        var place = SKRectI.Round(canvas.Skia.TotalMatrix.MapRect(new SKRect(0f, 0f, canvas.Size.X, canvas.Size.Y)));
        int saved = canvas.Skia.Save();
        canvas.Skia.ResetMatrix();
        float there = latest == null ? 0f : IsFilmed ? (float)Math.Min((now - firstAt) / AppearSeconds, 1.0) : 1f;
        if (there < 1f)
            canvas.Skia.DrawImage(BackdropOf(place.Size), place, SKSamplingOptions.Default, canvas.TintPaint(Color.White, colored: false));
        if (there > 0f)
            canvas.Skia.DrawImage(latest, place, SKSamplingOptions.Default, canvas.TintPaint(Color.White.Fade(there), colored: false));
        canvas.Skia.RestoreToCount(saved);
    }

    protected override void Free()
    {
        latest?.Dispose();
        backdrop?.Dispose();
    }

    private SKImage BackdropOf(SKSizeI size)
    {
        if (backdrop?.Info.Size == size)
            return backdrop;
        backdrop?.Dispose();
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        using SKShader shade = Skia.Gradient(Backdrop, [], 0f, size.Height);
        using var paint = new SKPaint { Shader = shade };
        surface.Canvas.DrawPaint(paint);
        return backdrop = surface.Snapshot();
    }
}
