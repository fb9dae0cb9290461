using System;
using System.IO;
using SkiaSharp;

namespace Engine;

/// <summary>Draws the game without a window, for pictures, films and tests.</summary>
public sealed class Offscreen : IDisposable
{
    private readonly Display display;
    private Painter painter;

    /// <summary>On Linux this needs no display, only a GL driver, which may draw with the processor.</summary>
    public Offscreen()
    {
        display = Display.Open("offscreen", 64, 64, offscreen: true);
        painter = new Painter(display.Graphics);
        Attach();
    }

    /// <summary>Whether to run frames without drawing them. <see cref="Read"/> then draws the picture that it returns.</summary>
    public bool IsBlind
    {
        get => painter.IsBlind;
        set => painter.IsBlind = value;
    }

    /// <summary>The GL context, with everything that is kept on the graphics card.</summary>
    internal Graphics Graphics => display.Graphics;

    /// <summary>Starts drawing the frames. Call it again after each <see cref="Loop.Reset"/>.</summary>
    public void Attach()
    {
        display.Claim();
        Renderer.Attach(painter);
    }

    /// <summary>Lets another thread draw.</summary>
    public void Release()
    {
        Renderer.Attach(null);
        display.Release();
    }

    /// <summary>Loses everything on the graphics card, as if the driver had restarted.</summary>
    public void LoseDevice()
    {
        painter.Dispose();
        display.Renew();
        painter = new Painter(display.Graphics);
        Renderer.Attach(painter);
    }

    /// <summary>The latest picture, upright.</summary>
    public SKBitmap Read()
    {
        using SKImage picture = painter.Snapshot();
        var bitmap = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        if (!picture.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0))
            throw new InvalidOperationException("The picture can't be read back from the graphics card.");
        return bitmap;
    }

    public void Save(string path)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder)
            Directory.CreateDirectory(folder);
        using SKBitmap bitmap = Read();
        using FileStream file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    public void Dispose()
    {
        Renderer.Attach(null);
        painter.Dispose();
        display.Dispose();
    }
}
