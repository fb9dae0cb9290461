using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// What a desktop tells, or wants to be told, in words of its own that SDL doesn't know. Each kind sees to it that the game is saved
/// also at the end of a session that doesn't ask it to close; for Wayland <see cref="WaylandWatch"/> does.
/// </summary>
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

    /// <summary>Puts the window before the one in which the player worked last.</summary>
    public virtual void BringToFront()
    {
        if ((SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }
}
