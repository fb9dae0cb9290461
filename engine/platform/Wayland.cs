using System;
using System.Runtime.InteropServices;
using System.Threading;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A window on a Linux desktop of the newer kind.</summary>
internal sealed unsafe partial class Wayland : WindowSystem
{
    private const string Library = "libwayland-client.so.0";
    private const int LookMilliseconds = 1000;

    /// <summary>Looks after the end of the desktop in which the game may end by itself.</summary>
    private const int Patience = 3;

    /// <summary>wl_surface.set_input_region</summary>
    private const uint SetClickable = 5;

    private readonly nint connection;
    private readonly Timer watch;
    private int looksAfterEnd;

    public Wayland(SDL_Window* window)
        : base(window)
    {
        connection = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0);
        watch = new Timer(_ => Look(), null, LookMilliseconds, LookMilliseconds);
    }

    /// <summary>No program may take the front, or learns that its window is minimised. But one that opens anew is seen.</summary>
    public override void BringToFront()
    {
        if ((SDL_GetWindowFlags(Window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0)
            return;
        SDL_HideWindow(Window);
        SDL_ShowWindow(Window);
        // Some desktops let clicks through a window that closes, and still do when it is back. No region means all of it.
        nint region = 0;
        Call(SDL_GetPointerProperty(SDL_GetWindowProperties(Window), SDL_PROP_WINDOW_WAYLAND_SURFACE_POINTER, 0), SetClickable, &region);
    }

    public override void Dispose()
    {
        using var done = new ManualResetEvent(initialState: false);
        if (watch.Dispose(done))
            done.WaitOne();
    }

    /// <summary>
    /// When the desktop has ended, SDL either tells the main thread, or keeps it for ever in a call that waits for an answer. Then
    /// another thread does what is left to do.
    /// </summary>
    private void Look()
    {
        if (ErrorOf(connection) == 0 || ++looksAfterEnd != Patience)
            return;
        Log.Info("The display is gone: the game saves and ends.");
        Loop.Quit();
        Environment.Exit(0);
    }

    [LibraryImport(Library, EntryPoint = "wl_display_get_error")]
    private static partial int ErrorOf(nint connection);

    [LibraryImport(Library, EntryPoint = "wl_proxy_marshal_array")]
    private static partial void Call(nint target, uint request, nint* arguments);
}
