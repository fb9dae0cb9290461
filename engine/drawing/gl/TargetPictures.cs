/*
 * Keeps one OpenGL picture for each render target and wraps its texture as a Skia image, which the
 * target then carries. Of makes a picture on demand and replaces it when the target's size has
 * changed. FreeDropped releases those whose target was disposed, and Dispose releases the rest.
 */
using System;
using System.Collections.Generic;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>The pictures behind the render targets, made when a camera first draws into one.</summary>
internal sealed class TargetPictures(Graphics graphics) : IDisposable
{
    private readonly Dictionary<RenderTarget, PictureBuffer> pictures = [];
    private readonly List<RenderTarget> dropped = [];

    public PictureBuffer Of(RenderTarget target)
    {
        if (pictures.TryGetValue(target, out PictureBuffer? known))
        {
            if (known.Width == target.Width && known.Height == target.Height)
                return known;
            // Forget comes before Dispose, because the target's image still refers to the texture.
            target.Forget();
            known.Dispose();
        }
        var made = new PictureBuffer(graphics, target.Width, target.Height);
        pictures[target] = made;
        var texture = new GRGlTextureInfo((uint)GLEnum.Texture2D, made.Texture, (uint)GLEnum.Rgba8);
        using var back = new GRBackendTexture(target.Width, target.Height, false, texture);
        // The image only borrows the texture; the PictureBuffer still owns it. OpenGL stores the
        // lowest row first, hence BottomLeft.
        target.Image = SKImage.FromTexture(graphics.Skia, back, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
        return made;
    }

    /// <summary>Frees the pictures of disposed render targets.</summary>
    public void FreeDropped()
    {
        foreach ((RenderTarget target, PictureBuffer surface) in pictures)
        {
            if (!target.IsDisposed)
                continue;
            surface.Dispose();
            // Entries are removed after the loop, so the dictionary doesn't change while it is
            // enumerated.
            dropped.Add(target);
        }
        for (int i = 0; i < dropped.Count; i++)
            pictures.Remove(dropped[i]);
        dropped.Clear();
    }

    public void Dispose()
    {
        foreach ((RenderTarget target, PictureBuffer picture) in pictures)
        {
            target.Forget();
            picture.Dispose();
        }
        pictures.Clear();
    }
}
