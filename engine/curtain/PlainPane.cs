using System.Threading;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Hands the curtain to the window system as plain pixels: a software driver would only make them wait for the game's drawing.</summary>
internal sealed unsafe class PlainPane : IPane
{
    private readonly Lock gate = new();
    private readonly Display display;
    private SDL_Surface* surface;

    public PlainPane(Display display)
    {
        this.display = display;
        // Left to itself SDL would take them there through the same driver.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        surface = SDL_GetWindowSurface(display.Window);
        if (surface == null)
            throw new NoGraphicsException(SDL_GetError() ?? "the window takes no plain pixels");
    }

    /// <summary>What a wide window shows beside the curtain: the darkest that the <see cref="Surround"/> gets.</summary>
    private static (byte R, byte G, byte B) Night => (8, 9, 23);

    private static SDL_PixelFormat SkiaFormat => SKImageInfo.PlatformColorType == SKColorType.Bgra8888 ? SDL_PIXELFORMAT_BGRX32 : SDL_PIXELFORMAT_RGBX32;

    public void Fit()
    {
        display.Reveal();
        lock (gate)
            surface = SDL_GetWindowSurface(display.Window);
    }

    public bool Show(SKPixmap picture)
    {
        lock (gate)
        {
            if (surface == null)
                return false;
            var place = new SDL_Rect { x = (surface->w - picture.Width) / 2, y = (surface->h - picture.Height) / 2 };
            if (place.x != 0 || place.y != 0)
                SDL_FillSurfaceRect(surface, null, SDL_MapSurfaceRGB(surface, Night.R, Night.G, Night.B));
            SDL_Surface* pixels = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SkiaFormat, picture.GetPixels(), picture.RowBytes);
            SDL_BlitSurface(pixels, null, surface, &place);
            SDL_DestroySurface(pixels);
            // A window that has just changed its size refuses them, until it is fitted again.
            var whole = new SDL_Rect { w = surface->w, h = surface->h };
            SDL_UpdateWindowSurfaceRects(display.Window, &whole, 1);
            return true;
        }
    }

    public void Leave()
    {
    }

    public void TakeBack() => SDL_DestroyWindowSurface(display.Window);
}
