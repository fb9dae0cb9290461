using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A window on Windows.</summary>
internal sealed unsafe partial class Win32 : WindowSystem
{
    private const string Library = "user32";
    private const int Answerer = -4;
    private const uint SessionEnds = 0x16;
    private const uint Anybody = uint.MaxValue;

    private static nint answerOfSdl;

    public Win32(SDL_Window* window)
        : base(window)
    {
        nint handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
        answerOfSdl = SetWindowLongPtrW(handle, Answerer, &Answer);
    }

    /// <summary>
    /// Allows the running game to bring its window to the front. Windows gives this right only to the program that the player has just started,
    /// which passes it on here.
    /// </summary>
    public static void LetOthersComeForward()
    {
        if (OperatingSystem.IsWindows())
            _ = AllowSetForegroundWindow(Anybody);
    }

    /// <summary>
    /// Receives every message to the window. When the session ends, the game saves before this method returns: after that, Windows may end
    /// the process at any moment.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint Answer(nint handle, uint message, nint isTrue, nint more)
    {
        if (message == SessionEnds && isTrue != 0)
        {
            Log.Info("The session ends: the game saves and ends.");
            Loop.Quit();
        }
        return CallWindowProcW(answerOfSdl, handle, message, isTrue, more);
    }

    [LibraryImport(Library)]
    private static partial int AllowSetForegroundWindow(uint process);

    [LibraryImport(Library)]
    private static partial nint SetWindowLongPtrW(nint handle, int what, delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint> value);

    [LibraryImport(Library)]
    private static partial nint CallWindowProcW(nint answer, nint handle, uint message, nint first, nint second);
}
