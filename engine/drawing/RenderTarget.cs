using System;
using SkiaSharp;

namespace Engine;

/// <summary>A picture that a camera draws and that the UI can show.</summary>
public sealed class RenderTarget(string name, int width, int height) : IDisposable
{
    public string Name { get; } = name;

    public int Width { get; private set; } = Math.Max(1, width);

    public int Height { get; private set; } = Math.Max(1, height);

    /// <summary>The latest picture, upright. Null until a camera draws into it, so it stays null if the game runs without drawing.</summary>
    public SKImage? Image { get; internal set; }

    public bool IsDisposed { get; private set; }

    /// <summary>Takes a new size; the old picture stays until the next camera draws.</summary>
    public void Resize(int newWidth, int newHeight)
    {
        Width = Math.Max(1, newWidth);
        Height = Math.Max(1, newHeight);
    }

    public void Dispose()
    {
        IsDisposed = true;
        Forget();
    }

    internal void Forget()
    {
        Image?.Dispose();
        Image = null;
    }
}
