/*
 * Opens an OpenGL 3.3 context through EGL, without a window or a surface. The constructor only
 * checks that EGL is there, Claim starts the driver and makes the context current on the calling
 * thread, and Abandon shuts it down again. Graphics is null until Claim has succeeded.
 */
using System;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// A context without a window, in a second instance of the software driver. Within one instance each context looks into the
/// others' lists without a lock, and now and then that ends the process. There is one of these at a time.
/// </summary>
internal sealed unsafe partial class SecondDriver : ISideContext
{
    private const string Egl = "libEGL.so.1";
    private const int Surfaceless = 0x31DD;
    private const int OpenGl = 0x30A2;
    private const int MajorVersion = 0x3098;
    private const int MinorVersion = 0x30FB;
    private const int End = 0x3038;

    private nint display;
    private nint context;

    public SecondDriver()
    {
        // Both checks come before the first call into EGL, so a system without it gives a
        // NoGraphicsException and not a failed import.
        if (!NativeLibrary.TryLoad(Egl, out nint library) || !NativeLibrary.TryGetExport(library, "eglGetPlatformDisplay", out _))
            throw new NoGraphicsException("no EGL");
    }

    public bool IsSoftware => true;

    public Graphics Graphics { get; private set; } = null!;

    /// <summary>Starts the driver, too, which takes its time.</summary>
    public void Claim()
    {
        display = GetDisplay(Surfaceless, 0, null);
        // Each step needs the one before. If one fails, context stays 0 and the exception below
        // carries EGL's error. The context has no configuration and shares nothing, and End closes
        // the list of its wishes.
        if (display != 0 && Initialize(display, null, null) != 0 && BindApi(OpenGl) != 0)
            context = CreateContext(display, 0, 0, [MajorVersion, 3, MinorVersion, 3, End]);
        if (context == 0 || MakeCurrent(display, 0, 0, context) == 0)
            throw new NoGraphicsException($"EGL error {GetError():x}");
        Graphics = new Graphics(GL.GetApi(Find), static () => throw new NotSupportedException("Only the game's context draws UI."));
    }

    public void Abandon()
    {
        // Without a display, Claim has started nothing that needs an end.
        if (display == 0)
            return;
        // The thread lets go of the context first, because Terminate can't free one that is still
        // current. This works only on the thread that called Claim.
        _ = ReleaseThread();
        _ = Terminate(display);
    }

    [LibraryImport(Egl, EntryPoint = "eglGetPlatformDisplay")]
    private static partial nint GetDisplay(int platform, nint native, nint* wishes);

    [LibraryImport(Egl, EntryPoint = "eglInitialize")]
    private static partial int Initialize(nint display, int* major, int* minor);

    [LibraryImport(Egl, EntryPoint = "eglBindAPI")]
    private static partial int BindApi(int api);

    [LibraryImport(Egl, EntryPoint = "eglCreateContext")]
    private static partial nint CreateContext(nint display, nint config, nint sharing, ReadOnlySpan<int> wishes);

    [LibraryImport(Egl, EntryPoint = "eglMakeCurrent")]
    private static partial int MakeCurrent(nint display, nint draw, nint read, nint context);

    [LibraryImport(Egl, EntryPoint = "eglGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Find(string name);

    [LibraryImport(Egl, EntryPoint = "eglGetError")]
    private static partial int GetError();

    [LibraryImport(Egl, EntryPoint = "eglReleaseThread")]
    private static partial int ReleaseThread();

    [LibraryImport(Egl, EntryPoint = "eglTerminate")]
    private static partial int Terminate(nint display);
}
