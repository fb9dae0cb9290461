using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>What one frame of the game has in front of the curtain, kept for another thread to draw as often as it likes.</summary>
internal sealed class UiRecording : IDisposable
{
    private readonly List<Placed> live = [];
    private readonly SKImage still;
    private readonly float pixelsPerUnit = Screen.PixelsPerUnit;

    /// <summary>Draws the UI from the curtain's picture on into plain pixels, which cost next to nothing to draw again.</summary>
    public UiRecording(DioramaPicture picture)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size.Width, Size.Height));
        surface.Canvas.Scale(pixelsPerUnit);
        try
        {
            UiRoot.Record(surface.Canvas, picture.Rect, this);
            Renderer.DrawTools?.Invoke(surface.Canvas);
        }
        catch (Exception e)
        {
            Renderer.Fault("Drawing the UI", e);
        }
        still = surface.Snapshot();
    }

    public (int Width, int Height) Size { get; } = (Screen.Width, Screen.Height);

    /// <summary>Notes where a graphic stands that is drawn anew each time.</summary>
    public void Add(LiveGraphic graphic, UiCanvas at) => live.Add(new Placed(graphic, at.Skia.TotalMatrix, at.Size, at.Opacity));

    /// <summary>Draws on a canvas that counts in pixels, with a <see cref="UiCanvas"/> of the calling thread's own.</summary>
    public void Draw(SKCanvas skia, UiCanvas canvas)
    {
        for (int i = 0; i < live.Count; i++)
        {
            int saved = skia.Save();
            canvas.Enter(skia, live[i].Matrix, live[i].Size, live[i].Opacity, pixelsPerUnit);
            live[i].Graphic.Draw(canvas);
            skia.RestoreToCount(saved);
            // The first of them is the curtain's picture, which lies under all the rest.
            if (i == 0)
                skia.DrawImage(still, 0f, 0f, SKSamplingOptions.Default);
        }
    }

    public void Dispose() => still.Dispose();

    private readonly record struct Placed(LiveGraphic Graphic, SKMatrix Matrix, Vector2 Size, float Opacity);
}
