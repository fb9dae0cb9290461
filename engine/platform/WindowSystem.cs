using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>What a desktop tells, or wants to be told, in words of its own that SDL doesn't know.</summary>
internal unsafe class WindowSystem(SDL_Window* window)
{
    protected SDL_Window* Window => window;

    public static WindowSystem Of(Display display) => SDL_GetCurrentVideoDriver() switch
    {
        "x11" => new X11(display.Window),
        "wayland" => new Wayland(display),
        "windows" => new Win32(display.Window),
        _ => new WindowSystem(display.Window),
    };

    /// <summary>Sees to it that the game is saved also at the end of a session that doesn't ask it to close.</summary>
    public virtual void SaveWhenItGoes()
    {
    }

    /// <summary>Puts the window before the one in which the player worked last.</summary>
    public virtual void BringToFront()
    {
        if ((SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }
}
