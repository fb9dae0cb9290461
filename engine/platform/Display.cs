using System;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>There is no way to draw on this machine; the message tells the player why.</summary>
public sealed class NoGraphicsException(string reason) : Exception(
    $"The game can't draw on this computer: it needs a display and a graphics driver with OpenGL 3.3 ({reason}).")
{
    public string Reason { get; } = reason;
}

/// <summary>A window, or none at all when offscreen, with the GL context that draws into it.</summary>
internal sealed unsafe class Display : IDisposable
{
    private readonly SDL_Window* window;
    private bool isOpen;

    private Display(SDL_Window* window)
    {
        this.window = window;
        Context = new GlContext(window);
        if (Context.IsSoftware)
            DriverMemory.Keep();
    }

    public SDL_Window* Window => window;

    /// <summary>The game's own.</summary>
    public GlContext Context { get; private set; }

    public Graphics Graphics => Context.Graphics;

    public Backstage Backstage { get; } = new();

    /// <summary>The size of what the window shows, in pixels.</summary>
    public (int Width, int Height) PixelSize
    {
        get
        {
            int width;
            int height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    /// <summary>Pictures a second that the screen shows; 60 if it doesn't tell.</summary>
    public double RefreshRate
    {
        get
        {
            SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode != null && mode->refresh_rate > 0f ? mode->refresh_rate : 60.0;
        }
    }

    /// <summary>Whether other windows hide it whole, as far as the system tells.</summary>
    public bool IsOccluded => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_OCCLUDED) != 0;

    public static Display Open(string title, int width, int height, bool offscreen)
    {
        // An environment variable set from here would not be seen by SDL; its hints are.
        if (offscreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // The curtain's thread must not wait for the game's, which is busy.
        SDL_SetHint(SDL_HINT_MAC_OPENGL_ASYNC_DISPATCH, "1"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoGraphicsException(SDL_GetError() ?? "no display");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        // It appears with its first picture, not as an empty frame before it.
        SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (!offscreen)
            flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        SDL_Window* window = SDL_CreateWindow(title, width, height, flags);
        if (window == null)
            throw new NoGraphicsException(SDL_GetError() ?? "no window");
        try
        {
            return new Display(window);
        }
        catch
        {
            SDL_DestroyWindow(window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            throw;
        }
    }

    /// <summary>Puts the window on the screen, when its first picture is ready.</summary>
    public void Reveal()
    {
        if (!isOpen)
            SDL_ShowWindow(window);
        isOpen = true;
    }

    public void Show(PictureBuffer picture)
    {
        Context.Put(picture, PixelSize);
        Reveal();
        Context.Swap();
    }

    /// <summary>Starts anew after the driver lost everything.</summary>
    public void Renew()
    {
        Context.Abandon();
        Context = new GlContext(window);
    }

    public void Dispose()
    {
        Context.Dispose();
        Backstage.Dispose();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
