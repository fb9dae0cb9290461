using System;
using System.Runtime.InteropServices;
using System.Threading;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Saves and ends the game when its Wayland desktop is gone. SDL may then block the main thread, so this class uses another thread.
/// </summary>
internal sealed partial class WaylandWatch : IDisposable
{
    private const int LookMilliseconds = 1000;

    /// <summary>This class ends the game once this many checks have found the desktop gone.</summary>
    private const int Patience = 3;

    private readonly nint connection;
    private readonly Timer timer;
    private int looksAfterEnd;

    private WaylandWatch(nint connection)
    {
        this.connection = connection;
        timer = new Timer(_ => Look(), null, LookMilliseconds, LookMilliseconds);
    }

    /// <summary>Returns null on other desktops. Call it after SDL's video was initialised: before that, there is no connection.</summary>
    public static WaylandWatch? Begin() =>
        SDL_GetCurrentVideoDriver() == "wayland" ? new WaylandWatch(SDL_GetPointerProperty(SDL_GetGlobalProperties(), SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER, 0)) : null;

    /// <summary>Call it on the main thread, before SDL closes the connection.</summary>
    public void Dispose()
    {
        using var done = new ManualResetEvent(initialState: false);
        if (timer.Dispose(done))
            done.WaitOne();
    }

    private void Look()
    {
        if (ErrorOf(connection) == 0 || ++looksAfterEnd != Patience)
            return;
        Log.Info("The display is gone: the game saves and ends.");
        Loop.Quit();
        Environment.Exit(0);
    }

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_error")]
    private static partial int ErrorOf(nint connection);
}
