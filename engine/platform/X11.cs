using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A window on a Linux desktop that uses X11.</summary>
internal sealed unsafe partial class X11 : WindowSystem
{
    private const string Library = "libX11.so.6";
    private const int ClientMessage = 33;
    private const int DeviceEvent = 35;
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;
    private const nint ToWindowManager = 0x180000;

    /// <summary>Higher numbers are the wheel (4 to 7) and the buttons on the side of the mouse.</summary>
    private const int RightButton = 3;

    /// <summary>Marks a message as the player's wish. Many desktops refuse the same wish of a program.</summary>
    private const nint ByPlayer = 2;

    /// <summary>The desktop may close the display without asking the game to end. Then the error handler saves the game.</summary>
    public X11(SDL_Window* window)
        : base(window)
    {
        XSetIOErrorHandler(&Save);
        SDL_SetX11EventHook(&Wants, 0);
    }

    /// <summary>Also sends the message that the player wants the window in front: many desktops refuse the usual call.</summary>
    public override void BringToFront()
    {
        base.BringToFront();
        SDL_PropertiesID properties = SDL_GetWindowProperties(Window);
        nint display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        var message = new Message
        {
            Type = ClientMessage,
            Window = (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0),
            Name = XInternAtom(display, "_NET_ACTIVE_WINDOW", onlyIfExists: 0),
            Format = 32,
            Source = ByPlayer,
        };
        _ = XSendEvent(display, XDefaultRootWindow(display), propagate: 0, ToWindowManager, &message);
        _ = XFlush(display);
    }

    /// <summary>Saves and ends the game. If this method returned, Xlib would end the process while other threads still work.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Save(nint display)
    {
        Log.Info("The display is gone: the game saves and ends.");
        Loop.Quit();
        Environment.Exit(0);
        return 0;
    }

    /// <summary>
    /// Whether SDL gets an event of a button. X11 reports each click twice: for the mouse, and for the pointer that the mouse moves. SDL 3.5.0
    /// may count both, so it gets a left, middle or right click only for the pointer. The events of wheels and pens all reach SDL, because it
    /// needs them.
    /// </summary>
    internal static bool Counts(int button, bool isOfPointer, bool isPen) => button > RightButton || isOfPointer || isPen;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Wants(nint _, nint told)
    {
        var sent = (Sent*)told;
        if (sent->Type != DeviceEvent || sent->Kind is not (ButtonPress or ButtonRelease) || sent->Data == null)
            return true;
        DeviceData* data = sent->Data;
        bool isOfPointer = data->Device != data->Source;
        return Counts(data->Button, isOfPointer, !isOfPointer && X11Pens.Has(sent->Display, data->Device));
    }

    [LibraryImport(Library)]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(Library)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Library)]
    private static partial int XSendEvent(nint display, nint window, int propagate, nint mask, Message* message);

    [LibraryImport(Library)]
    private static partial int XFlush(nint display);

    /// <summary>XClientMessageEvent, with the size of an XEvent.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 24 * 8)]
    private struct Message
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public nint Window;
        public nint Name;
        public int Format;
        public nint Source;
    }

    /// <summary>XGenericEventCookie.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Sent
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public uint Cookie;
        public DeviceData* Data;
    }

    /// <summary>XIDeviceEvent, up to the last field that is read.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct DeviceData
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public nint Time;
        public int Device;
        public int Source;
        public int Button;
    }
}
