using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A window on a Linux desktop that uses Wayland.</summary>
internal sealed unsafe partial class Wayland(SDL_Window* window) : WindowSystem(window)
{
    /// <summary>The number of the request wl_surface.set_input_region.</summary>
    private const uint SetClickable = 5;

    /// <summary>Wayland lets no program raise its window. But a window that is hidden and shown again opens in front.</summary>
    public override void BringToFront()
    {
        if ((SDL_GetWindowFlags(Window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0)
            return;
        SDL_HideWindow(Window);
        SDL_ShowWindow(Window);
        // On some desktops, clicks would now pass through the window. A null input region makes the window clickable again.
        nint region = 0;
        Call(SDL_GetPointerProperty(SDL_GetWindowProperties(Window), SDL_PROP_WINDOW_WAYLAND_SURFACE_POINTER, 0), SetClickable, &region);
    }

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_proxy_marshal_array")]
    private static partial void Call(nint target, uint request, nint* arguments);
}
