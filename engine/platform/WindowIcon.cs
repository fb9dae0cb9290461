using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>The small picture that the system shows for the window.</summary>
internal static unsafe class WindowIcon
{
    private const string File = "icon.png";

    /// <summary>Takes the icon from the assets. Without one, the window keeps the system's icon.</summary>
    public static void Set(SDL_Window* window)
    {
        if (!Assets.Exists(File))
            return;
        using SKBitmap? picture = SKBitmap.Decode(Assets.Bytes(File), new SKImageInfo(256, 256, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        if (picture == null)
            return;
        SDL_Surface* surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }
}
