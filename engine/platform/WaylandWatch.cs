using System;
using System.Runtime.InteropServices;
using System.Threading;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Ends the game with its Wayland desktop. SDL either tells the main thread, or keeps it for ever in a call that waits for an answer,
/// also in the one that makes the window. Then another thread does what is left to do.
/// </summary>
internal sealed partial class WaylandWatch : IDisposable
{
    private const int LookMilliseconds = 1000;

    /// <summary>Looks after the end of the desktop in which the game may end by itself.</summary>
    private const int Patience = 3;

    private readonly nint connection;
    private readonly Timer timer;
    private int looksAfterEnd;

    private WaylandWatch(nint connection)
    {
        this.connection = connection;
        timer = new Timer(_ => Look(), null, LookMilliseconds, LookMilliseconds);
    }

    /// <summary>Null on any other desktop. SDL has the connection as soon as it can make windows.</summary>
    public static WaylandWatch? Begin() =>
        SDL_GetCurrentVideoDriver() == "wayland" ? new WaylandWatch(SDL_GetPointerProperty(SDL_GetGlobalProperties(), SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER, 0)) : null;

    /// <summary>For the main thread, while SDL still has the connection.</summary>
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
