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

    /// <summary>If the game is started twice, the second process calls this, so that the first can bring its window to the front.</summary>
    public static void LetOthersComeForward()
    {
        if (OperatingSystem.IsWindows())
            _ = AllowSetForegroundWindow(Anybody);
    }

    /// <summary>Receives the window's messages. At the end of the session, Windows may end the process as soon as this method returns.</summary>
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
