using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>What the game needs from the desktop beyond SDL. The classes X11, Win32 and WaylandWatch save the game when the session ends.</summary>
internal unsafe class WindowSystem(SDL_Window* window)
{
    protected SDL_Window* Window => window;

    public static WindowSystem Of(SDL_Window* window) => SDL_GetCurrentVideoDriver() switch
    {
        "x11" => new X11(window),
        "wayland" => new Wayland(window),
        "windows" => new Win32(window),
        _ => new WindowSystem(window),
    };

    /// <summary>Brings the window in front of all others.</summary>
    public virtual void BringToFront()
    {
        if ((SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }
}
