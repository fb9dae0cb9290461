using System;
using System.Runtime.InteropServices;
using System.Threading;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A window on a Linux desktop of the newer kind.</summary>
internal sealed unsafe partial class Wayland(Display display) : WindowSystem(display.Window)
{
    private const int LookMilliseconds = 1000;

    /// <summary>A living desktop takes a picture, or SDL gives it up, in a twentieth of this.</summary>
    private const int LongestWait = 1000;

    private readonly nint connection =
        SDL_GetPointerProperty(SDL_GetWindowProperties(display.Window), SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0);

    private Timer? watch;

    /// <summary>
    /// When the desktop has ended, SDL either says so or waits for ever until it may show the next picture. So another thread looks, and does
    /// what the main one no longer can. That one is between two frames then: nothing changes while it is saved.
    /// </summary>
    public override void SaveWhenItGoes() => watch = new Timer(_ => Look(), null, LookMilliseconds, LookMilliseconds);

    /// <summary>No program may take the front, or learns that its window is minimised. But one that opens anew is seen.</summary>
    public override void BringToFront()
    {
        if ((SDL_GetWindowFlags(Window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0)
            return;
        SDL_HideWindow(Window);
        SDL_ShowWindow(Window);
    }

    private void Look()
    {
        if (display.ShowingMilliseconds < LongestWait || ErrorOf(connection) == 0)
            return;
        watch?.Dispose();
        Log.Info("The display is gone: the game saves and ends.");
        Loop.Quit();
        Environment.Exit(0);
    }

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_error")]
    private static partial int ErrorOf(nint connection);
}
