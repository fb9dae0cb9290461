/*
 * Moves the game's context to a backstage window and opens a second one on the real window. Show
 * uploads and swaps pictures there, on the curtain's thread. Only after Leave may TakeBack return
 * the window.
 */
using System;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Shows the curtain through a context of its own, while the game's draws into a window that nobody sees.</summary>
internal sealed unsafe class GlPane : IPane
{
    private readonly Display display;
    private readonly GlContext context;
    /// <summary>
    /// A reference is replaced in one step, so the curtain's thread can't see one size's width with
    /// another's height.
    /// </summary>
    private volatile Tuple<int, int> window = new(1, 1);
    private PictureBuffer? buffer;

    public GlPane(Display display)
    {
        this.display = display;
        display.Context.Claim(display.Backstage.Window());
        context = new GlContext(display.Window);
        SDL_GL_SetSwapInterval(1);
        display.Context.Claim();
    }

    public void Fit()
    {
        window = display.PixelSize.ToTuple();
        display.Reveal();
    }

    public bool Show(SKPixmap picture)
    {
        // Null only in the first call, so the curtain's thread claims the context once, before it
        // makes the buffer.
        if (buffer == null)
            context.Claim();
        if (buffer?.Width != picture.Width || buffer.Height != picture.Height)
        {
            buffer?.Dispose();
            buffer = new PictureBuffer(context.Graphics, picture.Width, picture.Height, PictureUse.Pixels);
        }
        buffer.Write(picture.GetPixelSpan());
        context.Put(buffer, window.ToValueTuple());
        context.Swap();
        return !context.IsLost;
    }

    public void Leave() => context.Abandon();

    public void TakeBack()
    {
        display.Context.Claim(display.Window);
        SDL_GL_SetSwapInterval(1);
    }
}
