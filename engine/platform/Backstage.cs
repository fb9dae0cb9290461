using System;
using System.Collections.Generic;
using System.Threading;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Threads that draw beside the game, and the windows that their contexts need although nobody ever sees them.</summary>
internal sealed unsafe class Backstage : IDisposable
{
    private readonly List<nint> windows = [];
    private readonly List<Thread> threads = [];

    public SDL_Window* Window()
    {
        SDL_Window* window = SDL_CreateWindow(""u8, 1, 1, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        if (window == null)
            throw new NoGraphicsException(SDL_GetError() ?? "no window");
        windows.Add((nint)window);
        return window;
    }

    public void Run(string name, ThreadStart work)
    {
        var thread = new Thread(work) { Name = name, IsBackground = true };
        threads.Add(thread);
        thread.Start();
    }

    /// <summary>Waits until all its threads have ended: the driver must not go while one is still inside of it.</summary>
    public void Join()
    {
        foreach (Thread thread in threads)
            thread.Join();
        threads.Clear();
    }

    public void Dispose()
    {
        foreach (nint window in windows)
            SDL_DestroyWindow((SDL_Window*)window);
    }
}
